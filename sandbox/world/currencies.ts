/** Drams for one unit of each currency: what the bank pays, and what it asks. */
export const bankRates: Readonly<Record<string, { readonly buy: number; readonly sell: number }>> = {
  USD: { buy: 384.5, sell: 389 },
  EUR: { buy: 412, sell: 419.5 },
  RUB: { buy: 4.62, sell: 4.81 },
  AMD: { buy: 1, sell: 1 },
};

export const currencies = Object.keys(bankRates);

export const currencyIds: Readonly<Record<string, number>> = { USD: 840, EUR: 978, RUB: 643, AMD: 51 };

function drams(currency: string): number {
  const { buy, sell } = bankRates[currency] ?? { buy: 0, sell: 0 };
  return (buy + sell) / 2;
}

/** What a sum is worth in another currency, at the mean of what the bank pays and asks. */
export function worth(amount: number, from: string, to: string): number {
  return from === to ? amount : (amount * drams(from)) / drams(to);
}

/** Units bought for one unit sold, or null for a currency that the bank does not trade. */
export function bankRate(sold: string, bought: string): number | null {
  const give = bankRates[sold];
  const take = bankRates[bought];
  return give === undefined || take === undefined ? null : give.buy / take.sell;
}
