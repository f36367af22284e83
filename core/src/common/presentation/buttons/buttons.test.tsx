// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { draw, tap } from '~/platform/testing/page';
import { AppButton } from './app_button';
import { AppCheckboxButton } from './app_checkbox_button';
import { ClipboardButton } from './clipboard_button';

beforeEach(async () => {
  vi.useFakeTimers();
  await CoreL10n.load('en');
});
afterEach(() => vi.useRealTimers());

it('takes no second tap while the first is at work', async () => {
  const pay = vi.fn();
  await draw(<AppButton text="Pay" onPressed={pay} />);
  await tap('Pay');
  await draw(<AppButton text="Pay" onPressed={pay} isLoading />);
  await tap('Pay');
  expect(pay).toHaveBeenCalledOnce();
});

it('copies once until it is ready again', async () => {
  const copy = vi.fn();
  await draw(<ClipboardButton onCopy={copy} />);
  await tap('Copy');
  await act(() => vi.advanceTimersByTimeAsync(2900));
  await tap('Copy');
  expect(copy).toHaveBeenCalledOnce();
  await act(() => vi.advanceTimersByTimeAsync(200));
  await tap('Copy');
  expect(copy).toHaveBeenCalledTimes(2);
});

it('hands on the opposite of its value when its label is tapped', async () => {
  const change = vi.fn();
  await draw(<AppCheckboxButton value={false} onChanged={change} label="I agree" />);
  await act(async () => document.querySelector('label')?.click());
  expect(change.mock.calls).toEqual([[true]]);
});
