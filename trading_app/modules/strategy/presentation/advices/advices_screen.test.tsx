// @vitest-environment happy-dom
import { act } from 'react';
import { NEVER } from 'rxjs';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator, sl } from '~/platform/locator';
import { GlobalNavigator } from '~/platform/router/global_navigator';
import { UNTIL_READ } from '~/platform/router/read_first';
import { button, buttons, drawPage } from '~/platform/testing/page';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { showAdvice } from './advice_details_bottom_sheet';
import { AdvicesCubit } from './advices_cubit';
import { AdvicesScreen } from './advices_screen';

let advices: AdviceModel[];

beforeEach(async () => {
  await CoreL10n.load('en');
  advices = [1, 2].map((accountId) => new AdviceModel({ adviceId: accountId, accountId, status: 'pending' }));
  locator.standIn(StrategyRepository, { getAuthors: async () => [] });
  locator.standIn(MainApiService, {
    getSnapshotsByIds: async () => [],
    getAdvicesPaginated: async () => ({ items: advices, meta: { hasNext: false } }),
  });
  locator.standIn(LiveQuotes, { latest: () => null, of: () => NEVER });
  locator.singleton(AdvicesCubit, new AdvicesCubit());
});

it('offers to execute all only where all accounts are shown, or no other has any', async () => {
  const isOffered = async (account?: AccountModel) => {
    await drawPage(<AdvicesScreen {...(account && { account })} />);
    return buttons().some(({ textContent }) => textContent === 'Execute All');
  };
  const account = new AccountModel({ accountId: 1 });
  expect([await isOffered(), await isOffered(account)]).toEqual([true, false]);
  advices = advices.slice(0, 1);
  expect(await isOffered(account)).toBe(true);
});

it('takes no tap until the client can have read what has changed or come, but no other message stops them', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  const read = () => act(() => vi.advanceTimersByTimeAsync(UNTIL_READ));
  const takesTaps = async (name: string, news: ConstructorParameters<typeof AdviceModel>[0]) => {
    await read();
    await act(async () => sl(AdvicesCubit).update(new AdviceModel(news)));
    return button(name).closest('[aria-disabled=false]') !== null;
  };
  await drawPage(<AdvicesScreen />);
  expect(await takesTaps('Execute All', { adviceId: 1, size: 5 })).toBe(true);
  expect(await takesTaps('Execute All', { adviceId: 3, symbol: 'A', status: 'pending' })).toBe(false);
  await act(async () => void showAdvice(advices[0] as AdviceModel));
  expect(await takesTaps('Execute', { adviceId: 2, quantity: 900 })).toBe(true);
  expect(await takesTaps('Execute', { adviceId: 1, quantity: 900 })).toBe(false);
});

it('takes no tap while advices move under the finger, unless a sheet lies over them', async () => {
  await drawPage(<AdvicesScreen />);
  const onMove = vi.fn();
  GlobalNavigator.router?.moves.subscribe(onMove);
  const tell = (news: AdviceModel) => act(async () => sl(AdvicesCubit).update(news));
  await tell(new AdviceModel({ adviceId: 1, size: 5 }));
  expect(onMove).not.toHaveBeenCalled();
  await tell(new AdviceModel({ adviceId: 1, status: 'expired' }));
  expect(onMove).toHaveBeenCalledOnce();
  await act(async () => void showAdvice(advices[1] as AdviceModel));
  onMove.mockClear();
  await tell(new AdviceModel({ adviceId: 3, symbol: 'A', status: 'pending' }));
  expect(onMove).not.toHaveBeenCalled();
});

it.each([
  ['Limit', 'Limit Order'],
  ['Stop', 'Stop'],
  [null, 'Market Order'],
  ['Iceberg', '-'],
])('names the trade and the kind of order "%s"', async (orderType, name) => {
  await drawPage(<p />);
  await act(
    async () => void showAdvice(AdviceModel.fromJson({ adviceId: 3, buy: true, symbolName: 'Quvanta', orderType })),
  );
  expect(document.body.textContent).toContain('Purchase Quvanta');
  expect(document.body.textContent).toContain(`Order Type${name}`);
});
