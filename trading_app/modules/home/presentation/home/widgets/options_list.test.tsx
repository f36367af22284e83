// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { locator } from '~/platform/locator';
import type { RouteValue } from '~/platform/router/route';
import { HeldState } from '~/platform/testing/held_state';
import { buttons, draw } from '~/platform/testing/page';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { BriefcaseState } from '~/trading_app/modules/home/presentation/home/briefcase_state';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { OptionsList } from './options_list';

const push = vi.fn<(page: RouteValue) => void>();

beforeEach(async () => {
  await CoreL10n.load('en');
  locator.standIn(AppRouter, { push });
});

/** Taps every entry, and tells the names of the pages with the account that they open for. */
async function entriesFor(state: BriefcaseState): Promise<readonly unknown[]> {
  locator.standIn(BriefcaseBloc, new HeldState(state));
  push.mockClear();
  await draw(<OptionsList onClosed={() => {}} />);
  for (const button of buttons()) button.click();
  return push.mock.calls.map(([{ name, args }]) => {
    const { accountId, selectedAccount } = args as { accountId?: number; selectedAccount?: AccountModel };
    return `${name} ${accountId ?? selectedAccount?.account}`;
  });
}

const empty = new AccountModel({ accountId: 1, account: 'empty', value: 0 });
const full = new AccountModel({ accountId: 2, account: 'full', value: 9 });
const unnumbered = new AccountModel({ account: 'unnumbered', value: 9 });

it.each([
  ['an account that is hidden', [empty, full], 'full', 'TransactionsRoute 2'],
  ['an account without an identifier', [unnumbered], 'unnumbered', null],
  ['an account that is worth nothing, where all are', [empty], 'empty', 'TransactionsRoute 1'],
])('offers what can be done with %s', async (_, accounts, chosen, transactions) => {
  const state = new BriefcaseState({ status: 'accounts', accounts, hideAccounts: true });
  expect(await entriesFor(state)).toEqual([
    `ConversionRoute ${chosen}`,
    ...(transactions === null ? [] : [transactions]),
    `QuennaInvestTransferRoute ${chosen}`,
    `QuennaInvestWithdrawalRoute ${chosen}`,
  ]);
});

it('offers nothing before there are accounts', async () => {
  expect(await entriesFor(new BriefcaseState())).toEqual([]);
});
