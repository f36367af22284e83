import { beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { DisableFeatureModel } from '~/trading_app/core/remote_config/remote_config_models';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { GetUidIfExistUseCase } from '~/trading_app/modules/home/domain/use_cases/get_uid_if_exist_use_case';
import { AccountOnboardingCubit } from './account_onboarding_cubit';

let uid: string | null;
/** The answers to come. The last one repeats. */
let statuses: (string | null)[];
let asked: string[];
let phone: string | null;
let passwordChangeRequired: boolean | Error;
let locale: string | null;
let told: string[];

beforeEach(async () => {
  await CoreL10n.load('en');
  [uid, statuses, asked, phone, passwordChangeRequired, locale, told] = ['lead', [null], [], null, false, null, []];
  locator.standIn(GetUidIfExistUseCase, { execute: async () => ({ uid }) });
  locator.standIn(SecureStorage, { getLogin: async () => phone });
  locator.standIn(BrisolApiService, {
    async getLeadsStatus(lead: string) {
      asked.push(lead);
      return { status: statuses.length > 1 ? statuses.shift() : statuses[0] };
    },
    moveFromInfo: async () => ({ success: true }),
  });
  locator.standIn(CabinApiService, {
    async checkPasswordChangeRequired(login: string) {
      asked.push(login);
      if (passwordChangeRequired instanceof Error) throw passwordChangeRequired;
      return { passwordChangeRequired };
    },
  });
  locator.standIn(CoreAppStorage, { getLocale: async () => locale });
  const off = new DisableFeatureModel({ lang: 'ru', message: 'Позже', disabled: true });
  const wordless = new DisableFeatureModel({ lang: 'hy', disabled: true });
  locator.standIn(AppRemoteConfig, { uosDisableList: [off.copyWith({ disabled: false }), off, wordless] });
});

async function start(): Promise<AccountOnboardingCubit> {
  const cubit = new AccountOnboardingCubit();
  cubit.stream.subscribe(({ status, message }) => status !== 'initial' && told.push(`${status} ${message}`.trim()));
  await settle();
  return cubit;
}

it.each([
  [['registered'], 'moveToOpen', 1],
  [['info', 'info', 'new'], 'moveToOpen', 3],
  [['finished'], undefined, 1],
  [[null], undefined, 1],
  [['info'], undefined, 5],
])('goes on with an opening only while it is under way: %j', async (given, status, requests) => {
  statuses = given;
  await start();
  expect([told[0], asked.length]).toEqual([status, requests]);
});

it('finds clients of the bank whose password the cabinet needs first', async () => {
  uid = null;
  const cubit = await start();
  expect(await cubit.checkPasswordChangeRequired()).toEqual({ phone: null, proceed: true });
  phone = '+374 (77) 22-22-22';
  expect(await cubit.checkPasswordChangeRequired()).toEqual({ phone: null, proceed: true });
  passwordChangeRequired = true;
  expect(await cubit.checkPasswordChangeRequired()).toEqual({ phone: '+37477222222', proceed: false });
  expect(told).toEqual([]);
  passwordChangeRequired = new Error('offline');
  expect(await cubit.checkPasswordChangeRequired()).toEqual({ phone: null, proceed: false });
  expect(told).toEqual([`showDisabledMessage ${CoreL10n.current.unknownError}`]);
  expect(new Set(asked)).toEqual(new Set(['+37477222222']));
});

it('opens no account where operators have switched that off', async () => {
  uid = null;
  const cubit = await start();
  await cubit.checkUosDisabled();
  locale = 'en';
  await cubit.checkUosDisabled();
  locale = 'hy';
  await cubit.checkUosDisabled();
  const { serviceSuspended } = CoreL10n.current;
  expect(told).toEqual(['showDisabledMessage Позже', 'proceedToOpen', `showDisabledMessage ${serviceSuspended}`]);
});
