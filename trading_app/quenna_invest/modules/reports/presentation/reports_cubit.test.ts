import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { UserModel } from '~/core/src/common/data/models/user/user_model';
import { DateTime } from '~/platform/date_time';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import { ReportsCubit } from './reports_cubit';

const accounts = ['V1', 'V2'].map((account) => new AccountModel({ account }));
const order = vi.fn();

beforeEach(() => CoreL10n.load('en'));

it('orders the statement that was chosen when the button was pressed, once, and tells how that ended', async () => {
  const users = new HeldOperation<[], UserModel>();
  locator.standIn(HomeRepository, { getAccounts: async () => accounts });
  locator.standIn(GetInvestProfileUseCase, users);
  locator.standIn(CabinApiService, { requestAccountStatementV2: order });
  const cubit = new ReportsCubit();
  await settle();
  const told: unknown[] = [];
  cubit.stream.subscribe(({ successEmail, emailMissing, error }) => told.push(successEmail || emailMissing || error));
  const outcomes = () => told.splice(0).filter(Boolean);
  const [from, to] = [DateTime.local(2024, 3, 1), DateTime.local(2024, 3, 9)];
  cubit.changePeriod({ period: 'custom', range: { start: from, end: to } });

  void cubit.download();
  void cubit.download();
  cubit.changeAccount(accounts[1] as AccountModel);
  await users.end(0, new UserModel({ email: ' a@mail.example ' }));
  const statement = { portfolio: 'V1', from: '2024-03-01', to: '2024-03-09', email: 'a@mail.example' };
  expect([order.mock.calls, outcomes()]).toEqual([[[statement]], ['a@mail.example']]);
  expect(cubit.state).toMatchObject({ isLoadingButton: false, selectedAccount: accounts[1] });

  order.mockRejectedValue(refusal({ message: 'busy' }));
  for (const answer of [new UserModel({ email: ' ' }), refusal({ message: 'who?' }), new UserModel({ email: 'a' })]) {
    void cubit.download();
    await users.end(-1, answer);
  }
  expect([order.mock.calls.length, outcomes()]).toEqual([2, [true, 'who?', 'busy']]);
});
