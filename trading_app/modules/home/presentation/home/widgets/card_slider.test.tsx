// @vitest-environment happy-dom
import { act } from 'react';
import { beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { locator } from '~/platform/locator';
import { HeldState } from '~/platform/testing/held_state';
import { buttons, draw } from '~/platform/testing/page';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { CardSlider } from './card_slider';

let strategies: HeldState<{ portfolios: readonly PortfolioModel[] }>;

beforeEach(async () => {
  await CoreL10n.load('en');
  strategies = new HeldState<{ portfolios: readonly PortfolioModel[] }>({ portfolios: [] });
  locator.standIn(ConnectedStrategiesBloc, strategies);
  locator.standIn(BriefcaseBloc, new HeldState({ accounts: [] }));
});

it('tells the new index of the account in sight when the list changes, or that of its replacement', async () => {
  const [a, b, c] = [1, 2, 3].map((accountId) => new AccountModel({ accountId })) as [
    AccountModel,
    AccountModel,
    AccountModel,
  ];
  const told: number[] = [];
  for (const accounts of [[a, b], [c, a, b], [a, b, c], [b.copyWith({ value: 1 }), c], [c, a], [a]]) {
    await draw(<CardSlider accounts={accounts} initialAccount={b} onIndexChanged={(index) => told.push(index)} />);
  }
  expect(told).toEqual([2, 1, 0, 0, 0]);
});

it('shows the current value of an account, also in a form that opened earlier', async () => {
  const account = new AccountModel({ accountId: 1, value: 5, cash: 2 });
  const present = [account.copyWith({ value: 7, cash: 3 })];
  locator.standIn(BriefcaseBloc, new HeldState({ accounts: present }));
  const amounts: (string | undefined)[] = [];
  for (const card of [{}, { isShort: true }, { isShort: true, showCash: true }]) {
    await draw(<CardSlider accounts={[account]} initialAccount={account} onIndexChanged={() => {}} {...card} />);
    amounts.push(document.body.textContent?.match(/\d/)?.[0]);
  }
  expect(amounts).toEqual(['7', '7', '2']);
});

it('offers what an account earned with its strategy while it follows one', async () => {
  const account = new AccountModel({ accountId: 1, status: 'active', change: 3, changePercent: 0, profitLoss: -5 });
  await draw(<CardSlider accounts={[account]} initialAccount={account} onIndexChanged={() => {}} />);
  const read = () => document.querySelector('article')?.textContent?.replace('№ Brokerage account', '');
  const turn = async () => {
    await act(async () => [...document.querySelectorAll<HTMLElement>('article button')].at(-1)?.click());
    return read();
  };
  expect([read(), await turn(), await turn()]).toEqual(['3 • 0%For today', '-5 • For all time', read()]);
  const portfolio = new PortfolioModel({ accountId: 1, profitLoss: 2, profitLossPct: 5 });
  await act(async () => strategies.emit({ portfolios: [portfolio] }));
  expect(await turn()).toBe('2 • 5.0%Since activation');
  await act(async () => strategies.emit({ portfolios: [] }));
  expect(read()).toBe('3 • 0%For today');
});

it('shows another account by the keyboard, and offers to open one only beside the last', async () => {
  const accounts = [1, 2].map((accountId) => new AccountModel({ accountId, account: `V${accountId}` }));
  const told: number[] = [];
  const read = () => [
    document.querySelector('input')?.getAttribute('aria-valuetext'),
    buttons().some(({ id }) => id === 'open_account'),
  ];
  await draw(<CardSlider accounts={accounts} onIndexChanged={(index) => told.push(index)} onOpenAccount={() => {}} />);
  const before = read();
  const choice = document.querySelector('input') as HTMLInputElement;
  await act(async () => {
    // React overrides the setter of the element itself.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(choice, '1');
    choice.dispatchEvent(new Event('input', { bubbles: true }));
  });
  expect([before, read(), told]).toEqual([['№ V1', false], ['№ V2', true], [1]]);
});
