import { worth } from './currencies.ts';
import { type Instrument, unitCost } from './instruments.ts';
import type { Market } from './market.ts';
import { round } from './random.ts';

export interface Holding {
  readonly instrument: Instrument;
  shares: number;
  averagePrice: number;
}

export interface Account {
  readonly accountId: number;
  /** The number that the client sees; the cabinet calls it the code of a portfolio. */
  readonly code: string;
  readonly portfolioId: number;
  readonly agreementId: number;
  readonly market: string;
  readonly currency: string;
  readonly iis: boolean;
  status: 'Active' | 'Pending' | 'Blocked' | 'Closed';
  /** Money by currency. */
  readonly cash: Record<string, number>;
  holdings: Holding[];
  /** What today's trades gained against yesterday's closing prices, in the account's own currency. */
  gainOfTrades: number;
}

/** Sums in the account's own currency. */
interface Valuation {
  readonly value: number;
  /** Since yesterday. */
  readonly change: number;
  /** Since the shares were bought. */
  readonly profit: number;
  readonly invested: number;
}

/** Rounded, so that the rows of an account add up to its value. */
export function holdingValue(
  { instrument, shares }: Pick<Holding, 'instrument' | 'shares'>,
  price: number,
  currency: string,
): number {
  return round(worth(shares * unitCost(instrument, price), instrument.currency, currency));
}

export function cashValue(amount: number, held: string, currency: string): number {
  return round(worth(amount, held, currency));
}

export function valuation({ cash, holdings, currency, gainOfTrades }: Account, market: Market): Valuation {
  let value = Object.entries(cash).reduce((sum, [held, amount]) => sum + cashValue(amount, held, currency), 0);
  let change = gainOfTrades;
  let invested = 0;
  let current = 0;
  for (const holding of holdings) {
    const { price, previousClose } = market.quote(holding.instrument);
    const now = holdingValue(holding, price, currency);
    value += now;
    current += now;
    change += now - holdingValue(holding, previousClose, currency);
    invested += holdingValue(holding, holding.averagePrice, currency);
  }
  return { value, change, profit: current - invested, invested };
}

export function cashIn(account: Account, currency: string): number {
  return account.cash[currency] ?? 0;
}

export function addCash(account: Account, currency: string, amount: number): void {
  account.cash[currency] = round(cashIn(account, currency) + amount);
}

export function holdingOf(account: Account, instrument: Instrument): Holding | undefined {
  return account.holdings.find((holding) => holding.instrument.id === instrument.id);
}
