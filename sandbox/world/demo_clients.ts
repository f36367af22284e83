import { itemBy } from '../lookup.ts';
import { valuation } from './accounts.ts';
import type { Client, Portfolio } from './client.ts';
import { daysAgo, now } from './dates.ts';
import { accountAtTheBank, BROKERAGE, demoAccounts, INVESTMENT, openAccount } from './demo_accounts.ts';
import { advise } from './following.ts';
import { pastNotices, pastOrders, pastTransactions, priceHoldings } from './history.ts';
import { allChecked, demoIdentity, nothingChecked } from './identity.ts';
import { instruments } from './instruments.ts';
import { dailyBars } from './price_history.ts';
import { round } from './random.ts';
import { strategies } from './strategies_data.ts';
import type { World } from './world.ts';

const DEMO_PASSWORD = 'Ararat2024';

/** A client who is new to the app, except for what `person` tells. */
export function newClient(person: Pick<Client, 'userId' | 'phone'> & Partial<Client>): Client {
  return {
    clientId: null,
    firstName: 'Client',
    lastName: '',
    email: null,
    registeredAt: now(),
    password: null,
    isKnownToCabinet: false,
    identity: null,
    checks: nothingChecked(),
    stage: 'member',
    culture: 'en-US',
    riskProfileId: 0,
    profiledAt: null,
    passedTests: [],
    agreements: [],
    accounts: [],
    sessions: [],
    connections: [],
    orders: [],
    transactions: [],
    notices: [],
    portfolios: [],
    advices: [],
    watchlists: [],
    priceAlerts: [],
    requisites: [],
    ...person,
  };
}

/** What the cabinet knows of a client who has an account. */
const knownClient = () => ({ isKnownToCabinet: true, identity: demoIdentity, checks: allChecked() });

const agreement = { status: 'Active', isMarginEnabled: false, service: null } as const;

function member(world: World): Client {
  const nextId = () => world.nextId();
  const accounts = demoAccounts.map(openAccount);
  const orders = pastOrders(accounts, world.market, nextId);
  priceHoldings(accounts, orders);
  const transactions = pastTransactions(accounts, orders, nextId);
  const client = newClient({
    ...knownClient(),
    userId: 1001,
    clientId: 10_448,
    phone: '37477123456',
    firstName: 'Armen',
    lastName: 'Petrosyan',
    email: 'armen@mail.example',
    registeredAt: daysAgo(800),
    password: DEMO_PASSWORD,
    riskProfileId: 2,
    passedTests: [1, 2],
    agreements: [
      { ...agreement, ...BROKERAGE, openedAt: daysAgo(795) },
      { ...agreement, ...INVESTMENT, openedAt: daysAgo(410) },
    ],
    accounts,
    sessions: [{ sessionId: 30_101, at: daysAgo(795) }],
    connections: [
      { connectionId: 40_101, sessionId: 30_101, createdAt: daysAgo(795), connectionString: 'ALL_AGREEMENTS' },
    ],
    orders,
    transactions,
    notices: pastNotices(orders, transactions, nextId),
    requisites: [
      {
        requisiteId: 7101,
        beneficiary: 'Armen Petrosyan',
        account: '1570 0012 3456 7890',
        bankId: 1,
        currency: 'USD',
        addedAt: daysAgo(120),
      },
      {
        requisiteId: 7102,
        beneficiary: 'Armen Petrosyan',
        account: '1570 0012 3456 7801',
        bankId: 2,
        currency: 'AMD',
        addedAt: daysAgo(60),
      },
    ],
    watchlists: [
      {
        watchlistId: 6001,
        createdAt: daysAgo(300),
        name: 'favorites',
        symbols: ['XNAS:QVTA', 'XNAS:USLX', 'XNYS:SOLR', 'XNYS:LMDR', 'XNAS:GLDX'],
      },
    ],
  });
  follow(world, client, { accountId: 20_417, strategyId: 19, autofollow: true, days: 130 });
  followDividends(world, client);
  setAlerts(world, client);
  return client;
}

/** Adds a strategy that an account has followed for so many days. */
function follow(
  world: World,
  client: Client,
  {
    accountId,
    strategyId,
    autofollow,
    days,
  }: Record<'accountId' | 'strategyId' | 'days', number> & { autofollow: boolean },
): Portfolio {
  const account = itemBy(client.accounts, 'accountId', accountId);
  const portfolio: Portfolio = {
    portfolioId: accountId + 60_800,
    account,
    strategy: itemBy(strategies, 'strategyId', strategyId),
    autofollow,
    startedAt: daysAgo(days),
    startingValue: valuation(account, world.market).value * 0.94,
    status: 'Active',
  };
  client.portfolios.unshift(portfolio);
  return portfolio;
}

/** The second account follows a strategy whose trades the client decides on. */
function followDividends(world: World, client: Client): void {
  const portfolio = follow(world, client, { accountId: 20_412, strategyId: 14, autofollow: false, days: 210 });
  for (const [symbol, buy, shares] of [
    ['XNYS:STRG', true, 4],
    ['XNYS:NRTB', false, 5],
  ] as const) {
    const instrument = itemBy(instruments, 'id', symbol);
    const comment = buy
      ? {
          ru: 'Аренда складов дорожает, а с ней растут и дивиденды.',
          en: 'Storage rents rise, and the dividend with them.',
          hy: 'Պահեստների վարձը բարձրանում է, դրա հետ աճում են նաև շահաբաժինները։',
        }
      : { ru: 'Фиксируем часть прибыли.', en: 'We take a part of the profit.', hy: 'Ամրագրում ենք շահույթի մի մասը։' };
    const { price } = world.market.quote(instrument);
    advise(world, client, { portfolio, instrument, buy, shares, price, comment });
  }
}

function setAlerts(world: World, client: Client): void {
  for (const [index, symbol] of ['XNAS:QVTA', 'XNYS:SOLR', 'XNAS:QVTA', 'XNAS:GLDX'].entries()) {
    const instrument = itemBy(instruments, 'id', symbol);
    const days = 12 + index * 9;
    const createdAt = daysAgo(days);
    const prices = dailyBars(world.market.quote(instrument), Date.parse(createdAt)).map(({ close }) => close);
    const [createPrice = 0] = prices;
    const moves = prices.map((price) => Math.abs(price - createPrice));
    const farthest = moves.indexOf(Math.max(...moves));
    const reached = prices[farthest] ?? 0;
    const active = index < 2;
    client.priceAlerts.push({
      priceAlertId: world.nextId(),
      instrument,
      // An active alert waits for twice the move that the price has made since.
      price: active ? round(2 * reached - createPrice) : reached,
      createPrice,
      createdAt,
      updatedAt: active ? createdAt : daysAgo(days - farthest),
      active,
    });
  }
}

/** A client who has an account at the partner bank, and opens the app for the first time. */
function bankClient(
  person: Pick<Client, 'userId' | 'clientId' | 'phone' | 'firstName' | 'lastName' | 'stage'>,
  password: string | null,
): Client {
  const { userId, clientId } = person;
  const accounts = [openAccount({ ...accountAtTheBank, accountId: 20_000 + userId, code: `V${clientId}101` })];
  const agreements = [{ ...agreement, ...BROKERAGE, openedAt: daysAgo(30) }];
  return newClient({
    ...knownClient(),
    ...person,
    password,
    email: 'client@mail.example',
    riskProfileId: 1,
    agreements,
    accounts,
  });
}

export function demoClients(world: World): Client[] {
  return [
    member(world),
    bankClient(
      {
        userId: 1002,
        clientId: 10_512,
        phone: '37477222222',
        firstName: 'Mariam',
        lastName: 'Avetisyan',
        stage: 'bankClient',
      },
      null,
    ),
    bankClient(
      {
        userId: 1003,
        clientId: 10_513,
        phone: '37477333333',
        firstName: 'Tigran',
        lastName: 'Hakobyan',
        stage: 'bankClientWithPassword',
      },
      DEMO_PASSWORD,
    ),
  ];
}
