import { itemBy } from '../lookup.ts';
import type { Account } from './accounts.ts';
import { instruments } from './instruments.ts';

export const BROKERAGE = { agreementId: 5201, number: 'BR104482' };
export const INVESTMENT = { agreementId: 5202, number: 'IS104483' };

interface DemoAccount extends Omit<Account, 'holdings' | 'gainOfTrades' | 'portfolioId' | 'iis' | 'status'> {
  readonly iis?: boolean;
  readonly status?: Account['status'];
  /** Instrument, quantity, and the price that was paid, as a part of `startPrice`. */
  readonly bought: readonly (readonly [symbol: string, shares: number, paid: number])[];
}

const { agreementId } = BROKERAGE;

const ownTrading: DemoAccount = {
  accountId: 20_411,
  code: 'V10448201',
  agreementId,
  market: 'GTN',
  currency: 'USD',
  cash: { USD: 2841.55, EUR: 410, AMD: 186_500 },
  bought: [
    ['XNAS:QVTA', 14, 0.71],
    ['XNAS:USLX', 9, 0.86],
    ['XNYS:ASCL', 16, 0.94],
    ['XNAS:WLDX', 25, 0.9],
    ['XNYS:MNTG', 11, 1.07],
    ['XNYS:TR35', 2, 0.98],
    ['XNAS:MRDN', 22, 0.66],
    ['XNYS:WLDW', 20, 0.97],
    ['XNAS:GLDX', 6, 0.74],
    ['XNYS:HN30', 2, 1.01],
    ['XNYS:CRGO', 12, 1.12],
    ['XNYS:SOLR', 18, 1.31],
    ['XNYS:LTHM', 10, 1.18],
    ['XNYS:KTLN', 21, 0.88],
    ['XNAS:VEXL', 9, 0.92],
    ['XNYS:FBRL', 7, 1.03],
  ],
};

const following: DemoAccount = {
  accountId: 20_412,
  code: 'V10448202',
  agreementId,
  market: 'GTN',
  currency: 'USD',
  cash: { USD: 640.2 },
  bought: [
    ['XNYS:ASCL', 4, 0.96],
    ['XNYS:NRTB', 17, 0.91],
    ['XNYS:PWRS', 8, 0.95],
    ['XNYS:WLDW', 11, 0.98],
    ['XNAS:DVDX', 7, 0.93],
  ],
};

const drams: DemoAccount = {
  accountId: 20_413,
  code: 'V10448203',
  agreementId,
  market: 'OTC',
  currency: 'AMD',
  cash: { AMD: 312_400, USD: 150 },
  bought: [
    ['XARM:AM33', 900, 0.99],
    ['XARM:SVNB', 450, 1],
    ['XARM:SVBK', 210, 0.87],
    ['XARM:GRNI', 64, 1.09],
  ],
};

const roubles: DemoAccount = {
  accountId: 20_414,
  code: 'V10448304',
  agreementId: INVESTMENT.agreementId,
  market: 'MOEX',
  currency: 'RUB',
  iis: true,
  cash: { RUB: 18_730.4 },
  bought: [
    ['MISX:SVPT', 120, 0.83],
    ['MISX:VLBK', 200, 1.05],
    ['MISX:OF35', 60, 1.02],
    ['MISX:MGNT', 9, 0.9],
    ['MISX:POLE', 25, 1.14],
    ['MISX:SVYZ', 90, 0.96],
  ],
};

const empty: DemoAccount = {
  accountId: 20_415,
  code: 'V10448205',
  agreementId,
  market: 'GTN',
  currency: 'USD',
  cash: {},
  bought: [],
};

const opening: DemoAccount = {
  accountId: 20_416,
  code: 'V10448206',
  agreementId,
  market: 'FORTS',
  currency: 'RUB',
  status: 'Pending',
  cash: {},
  bought: [],
};

const dramCoupons: DemoAccount = {
  accountId: 20_417,
  code: 'V10448207',
  agreementId,
  market: 'OTC',
  currency: 'AMD',
  cash: { AMD: 520_000, USD: 45 },
  bought: [
    ['XARM:AM30', 130, 0.99],
    ['XARM:AM33', 125, 1.01],
    ['XARM:SVNB', 90, 0.98],
  ],
};

/** The account of each client of the partner bank. */
export const accountAtTheBank: Omit<DemoAccount, 'accountId' | 'code'> = {
  agreementId,
  market: 'GTN',
  currency: 'USD',
  cash: { USD: 1250 },
  bought: [
    ['XNAS:WLDX', 8, 0.95],
    ['XNAS:TRSX', 10, 1.01],
  ],
};

export function openAccount({ bought, cash, ...account }: DemoAccount): Account {
  return {
    iis: false,
    status: 'Active',
    ...account,
    portfolioId: account.accountId + 60_000,
    cash: { ...cash },
    holdings: bought.map(([symbol, shares, paid]) => {
      const instrument = itemBy(instruments, 'id', symbol);
      return { instrument, shares, averagePrice: instrument.startPrice * paid };
    }),
    gainOfTrades: 0,
  };
}

export const demoAccounts: readonly DemoAccount[] = [
  ownTrading,
  following,
  drams,
  roubles,
  empty,
  opening,
  dramCoupons,
];
