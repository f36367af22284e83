import { z } from 'zod';
import { boolean, dateTime, enumOf, id, list, number, real, text } from '~/platform/fields';
import { record } from '~/platform/record';
import { wireEnum } from '~/platform/wire_enum';
import { median } from './median';

const Kind = wireEnum('Kind', { stock: 'Stock', bond: 'Bond' });

class Position extends record('Position', {
  symbol: text('symbol'),
  symbolName: text('symbolName'),
  shares: real('shares'),
  size: real('size'),
  price: real('price'),
  timestamp: dateTime('timestamp'),
  profitLoss: real('profitLoss'),
  value: real('value'),
  kind: enumOf('kind', Kind),
}) {}

class Account extends record('Account', {
  accountId: id('accountId'),
  currency: text('currency'),
  value: real('value'),
  change: number('change'),
  positions: list('positions', Position),
  demo: boolean('demo'),
}) {}

const zodPosition = z.object({
  symbol: z.string().nullish(),
  symbolName: z.string().nullish(),
  shares: z.number().nullish(),
  size: z.number().nullish(),
  price: z.number().nullish(),
  timestamp: z.iso
    .datetime()
    .transform((value) => new Date(value))
    .nullish(),
  profitLoss: z.number().nullish(),
  value: z.number().nullish(),
  kind: z.enum(['Stock', 'Bond']).nullish(),
});

const zodAccounts = z.array(
  z.object({
    accountId: z.int().nullish(),
    currency: z.string().nullish(),
    value: z.number().nullish(),
    change: z.number().nullish(),
    positions: z.array(zodPosition).nullish(),
    demo: z.boolean().nullish(),
  }),
);

const accounts = Array.from({ length: 2000 }, (_, account) => ({
  accountId: account,
  currency: 'USD',
  value: account * 10.5,
  change: account,
  demo: false,
  positions: Array.from({ length: 20 }, (_, position) => ({
    symbol: `S${position}`,
    symbolName: `Security ${position}`,
    shares: position,
    size: 5,
    price: 10.25,
    timestamp: '2024-03-01T10:00:00Z',
    profitLoss: -1.5,
    value: 205.5,
    kind: 'Stock',
  })),
}));

function milliseconds(run: () => void): number {
  const started = performance.now();
  run();
  return performance.now() - started;
}

/** The time to read 2,000 accounts of 20 positions, against Zod reading the same objects. */
export function recordReading(): number {
  const ours: number[] = [];
  const zods: number[] = [];
  for (let round = 0; round < 30; round++) {
    ours.push(milliseconds(() => accounts.map((account) => Account.fromJson(account))));
    zods.push(milliseconds(() => zodAccounts.parse(accounts)));
  }
  // In the first rounds, the code is still being compiled.
  return median(ours.slice(10)) / median(zods.slice(10));
}
