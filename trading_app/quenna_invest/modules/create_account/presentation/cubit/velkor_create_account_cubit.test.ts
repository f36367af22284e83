import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { VelkorCreateAccountCubit } from './velkor_create_account_cubit';

const tokenWith = (claims: object) => `a.${btoa(JSON.stringify(claims))}.c`;

const forceUpdate = vi.fn(async () => {});
const showEmptyAccounts = vi.fn(async () => {});
let token: string | null;
let creating: HeldOperation<[string], void>;
let told: string[];
let cubit: VelkorCreateAccountCubit;

beforeEach(async () => {
  await CoreL10n.load('en');
  token = tokenWith({ clientid: '10448' });
  creating = new HeldOperation();
  forceUpdate.mockClear();
  showEmptyAccounts.mockClear();
  locator.standIn(CabinApiService, { createAdditionalAccount: creating.execute });
  locator.standIn(SecureStorage, { quennaInvestToken: async () => token });
  locator.standIn(HomeRepository, { getAccounts: async () => [new AccountModel({ accountId: 5 })] });
  locator.standIn(ForceUpdateUseCase, { execute: forceUpdate });
  locator.standIn(BriefcaseBloc, { showEmptyAccounts });
  cubit = new VelkorCreateAccountCubit();
  told = [];
  cubit.stream.subscribe(({ isSuccess, isUnanswered, error }) => {
    if (isSuccess) told.push('success');
    if (isUnanswered) told.push('silence');
    if (error !== '') told.push(error);
  });
});

it('opens one portfolio however often the button is tapped, and has the client refreshed', async () => {
  void cubit.create();
  void cubit.create();
  await settle();
  await creating.end(0, undefined);
  expect([creating.given, told]).toEqual([[['10448']], ['success']]);
  expect(forceUpdate.mock.calls).toEqual([[{ accountId: 5 }]]);
});

it.each([
  [400, 'Not now'],
  [503, 'The server returned an error. Please try again later.'],
])('says why no account was opened: %d', async (status, text) => {
  void cubit.create();
  await settle();
  await creating.end(0, refusal({ message: 'Not now' }, status));
  expect([told, forceUpdate.mock.calls]).toEqual([[text], []]);
});

it('neither promises an account nor asks to try again when the answer is lost', async () => {
  void cubit.create();
  await settle();
  await creating.end(0, refusal(null, 504));
  expect([told, forceUpdate.mock.calls.length, showEmptyAccounts.mock.calls.length]).toEqual([['silence'], 1, 1]);
});

it.each([null, tokenWith({})])('reports an error when the token names no client: %s', async (stored) => {
  token = stored;
  await cubit.create();
  expect([told, creating.given]).toEqual([[CoreL10n.current.errorTryLogout], []]);
});
