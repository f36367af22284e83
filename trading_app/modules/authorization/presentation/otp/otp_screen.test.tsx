// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { readSettings } from '~/platform/settings';
import { draw, tap, typeText } from '~/platform/testing/page';
import { refusal } from '~/platform/testing/wire';
import exampleSettings from '~/settings.example.json';
import {
  SendOtpParams,
  SendOtpUseCase,
  VerifyOtpParams,
  VerifyOtpUseCase,
} from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import { OtpRoute } from '~/trading_app/navigation/routes';

vi.mock('~/platform/web_view', async () => {
  const { useEffect } = await import('react');
  return {
    /** A captcha that everyone passes. */
    WebView({ handlers }: { handlers: { onSuccess(token: string): void } }) {
      useEffect(() => handlers.onSuccess('token'), []);
      return null;
    },
  };
});

const verify = vi.fn<VerifyOtpUseCase['execute']>();
const send = vi.fn<SendOtpUseCase['execute']>();
const phone = '+374 77 123456';

beforeEach(async () => {
  vi.useFakeTimers();
  await CoreL10n.load('ru');
  readSettings(exampleSettings);
  locator.standIn(CoreAppStorage, { getTraderEnv: async () => 'prod' });
  locator.standIn(VerifyOtpUseCase, { execute: verify });
  locator.standIn(SendOtpUseCase, { execute: send });
});

afterEach(() => vi.useRealTimers());

it('says that a code is wrong, and takes another one at once, also after a new SMS or a time without a network', async () => {
  verify.mockRejectedValue(refusal({ message: CoreL10n.current.incorrectCode }));
  const router = new StackRouter([{ page: OtpRoute.page }]);
  const verifyOtpParams = (code: string) => new VerifyOtpParams({ phone, code });
  const resendOtpParams = new SendOtpParams({ phone, reset: false });
  await router.replaceAll([OtpRoute({ resendOtpParams, verifyOtpParams, onVerify: () => true, onVerified: () => {} })]);
  await draw(<RouterView router={router} />);
  /** The code, with a bar at its end while the digits that are typed go there. */
  const shown = () => {
    const field = document.querySelector('input') as HTMLInputElement;
    return field.value + (document.activeElement === field ? '|' : '');
  };
  const pass = (time: number) => act(() => vi.advanceTimersByTimeAsync(time));

  await typeText('Support 24/7. Code: 54321');
  await pass(1000);
  expect([shown(), document.querySelector('[role=alert]')?.textContent]).toEqual(['54321|', 'Неверный код']);
  await typeText('543211');
  await pass(1000);
  expect(shown()).toBe('1|');

  await pass(60_000);
  await tap('Отправить код повторно');
  await pass(1000);
  expect(shown()).toBe('|');
  expect(send).toHaveBeenCalledOnce();

  await act(async () => router.covers.next(1));
  // As browsers do for what is covered.
  (document.activeElement as HTMLElement).blur();
  await act(async () => router.covers.next(0));
  await pass(1000);
  expect(shown()).toBe('|');
});
