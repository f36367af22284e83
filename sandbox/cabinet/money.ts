import { bodyOf, empty, json, type RoutesFor } from '../backend.ts';
import { itemBy } from '../lookup.ts';
import type { Payments } from '../payments.ts';
import type { Account } from '../world/accounts.ts';
import type { Client } from '../world/client.ts';
import { bankRate, bankRates, currencies } from '../world/currencies.ts';
import { exchange, transfer, withdraw } from '../world/money.ts';
import { freeCash } from '../world/orders.ts';
import type { World } from '../world/world.ts';
import { Confirmations } from './confirmations.ts';

const byCode = ({ accounts }: Client, code: string | undefined) => itemBy(accounts, 'code', code);

function writeAssets(world: World, client: Client, account: Account) {
  const { cash, holdings } = account;
  return [
    ...Object.keys(cash).map((currency) => ({
      symbol: currency,
      exchange: null,
      quantity: freeCash(client, account, currency),
      lotSize: 1,
      currency,
      isCurrency: true,
    })),
    ...holdings.map(({ instrument, shares, averagePrice }) => ({
      symbol: instrument.id,
      exchange: instrument.exchange,
      averagePrice,
      currentPrice: world.market.quote(instrument).price,
      quantity: shares,
      lotSize: 1,
      currency: instrument.currency,
      isCurrency: false,
    })),
  ];
}

interface MoneyTransfer {
  readonly amountNumber: number;
  readonly currencyId: string;
  readonly portfolioCode: string;
  /** Given for a transfer to another of the client's own portfolios. */
  readonly recipientPortfolioCode: string;
  /** Given, with an SMS code, for a withdrawal to a bank account. */
  readonly requisiteId: number;
  readonly confirmationToken: string;
  readonly confirmationCode: string;
}

interface Conversion {
  readonly confirmationCode: string;
  readonly confirmationToken: string;
  readonly currencyToBuy: string;
  readonly currencyToSell: string;
  readonly totalValueToSell: string;
}

export function moneyRoutes(world: World, payments: Payments): RoutesFor<Client> {
  const confirmations = new Confirmations();
  const pairs = currencies.flatMap((sellCurrency) =>
    currencies.filter((other) => other !== sellCurrency).map((buyCurrency) => ({ sellCurrency, buyCurrency })),
  );

  return {
    'POST /tamblo/replenishment/order': ({ url }, client) => {
      const account = itemBy(client.accounts, 'portfolioId', url.searchParams.get('portfolioId'));
      return json(payments.open(client, account, Number(url.searchParams.get('amount')), 'AMD'));
    },

    'GET /Replenishment/form': ({ url }, client) => {
      const query = url.searchParams;
      const account = itemBy(client.accounts, 'portfolioId', query.get('portfolioId'));
      const order = payments.open(client, account, Number(query.get('amount')), query.get('currency') ?? 'AMD');
      return json(`https://www.payanyway.example/form/${order}`);
    },

    'GET /Tariff': () =>
      json({
        flatTariffCommissions: [{ moveTypeId: 'CashInTamblo', commission: 0.01, commissionTypeId: 'Fraction' }],
      }),

    'GET /marvex/cash-in-commissions': () =>
      json({ CashInMarvexCard: 0, CashInArmenianBankCard: 1.5, CashInInternationalBankCard: 2.5 }),

    'GET /marvex/conversion-currencies': () => json({ currencies, pairs }),

    'GET /marvex/rate': ({ url }) => {
      const sellCurrency = url.searchParams.get('sellCurrency') ?? '';
      const buyCurrency = url.searchParams.get('buyCurrency') ?? '';
      const rate = bankRate(sellCurrency, buyCurrency);
      return json({ sellCurrency, buyCurrency, rate, inverseRate: rate === null ? null : 1 / rate });
    },

    'GET /marvex/rates': () =>
      json({
        currencyList: currencies
          .filter((isoCode) => isoCode !== 'AMD')
          .map((isoCode) => ({ isoCode, ...bankRates[isoCode] })),
      }),

    'GET /ClientOperations/portfolio/:code/positions': ({ params }, client) =>
      json(writeAssets(world, client, byCode(client, params.code))),

    'GET /clientoperations/confirmation': (_request, client) => json(confirmations.send(client.phone)),

    'POST /ClientOperations/moneytransfer': (request, client) => {
      const order = bodyOf<MoneyTransfer>(request);
      const { amountNumber: amount = 0, currencyId: currency = '' } = order;
      const from = byCode(client, order.portfolioCode);
      if (order.recipientPortfolioCode === undefined) {
        confirmations.check(client.phone, order.confirmationToken, order.confirmationCode);
        withdraw(world, client, from, amount, currency);
      } else {
        transfer(world, client, from, byCode(client, order.recipientPortfolioCode), amount, currency);
      }
      return empty();
    },

    'POST /clientoperations/portfolio/:code/conversions': (request, client) => {
      const order = bodyOf<Conversion>(request);
      const { currencyToSell = '', currencyToBuy = '', totalValueToSell } = order;
      confirmations.check(client.phone, order.confirmationToken, order.confirmationCode);
      const account = byCode(client, request.params.code);
      exchange(world, client, account, currencyToSell, currencyToBuy, Number(totalValueToSell));
      return empty();
    },
  };
}
