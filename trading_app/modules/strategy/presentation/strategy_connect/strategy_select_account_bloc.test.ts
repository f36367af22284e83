import { expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { CreateOperationAndExecuteUseCase } from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import { CheckFollowingUseCase } from '~/trading_app/modules/strategy/domain/use_cases/check_following_use_case';
import { StrategySelectAccountBloc } from './strategy_select_account_bloc';

it('fails only until the accounts have come, also where there are none, and when the broker cannot be asked', async () => {
  await CoreL10n.load('en');
  const getAccounts = vi.fn().mockRejectedValue(new Error('offline'));
  const check = vi.fn();
  for (const unused of [CreateOperationAndExecuteUseCase, ForceUpdateUseCase]) locator.singleton<object>(unused, {});
  locator.standIn(CheckFollowingUseCase, { execute: check });
  locator.standIn(HomeRepository, { getAccounts });
  const bloc = new StrategySelectAccountBloc(new StrategyModel({ strategyId: 5 }));
  const load = async () => {
    void bloc.get();
    await settle();
    return bloc.state.status;
  };
  expect([await load(), await load()]).toEqual(['failed', 'failed']);
  getAccounts.mockResolvedValueOnce([]);
  expect([await load(), await load()]).toEqual(['loaded', 'loaded']);

  getAccounts.mockResolvedValue([1, 2].map((accountId) => new AccountModel({ accountId, currency: 'USD' })));
  const unasked = new CustomHttpError({ message: 'The server returned an error' });
  const refused = new CustomHttpError({ code: 2005, message: 'Too little money', said: 'Too little money' });
  check.mockResolvedValueOnce(unasked).mockResolvedValueOnce(unasked);
  await load();
  expect(bloc.state.accounts).toEqual([]);
  // One that the broker never tells about must not keep the client from the others.
  check.mockResolvedValueOnce(unasked).mockResolvedValueOnce(refused);
  await load();
  expect([...bloc.state.obstacles.values()]).toEqual(['The server returned an error', 'Too little money']);
});
