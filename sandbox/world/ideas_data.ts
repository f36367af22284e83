export interface Idea {
  readonly symbol: string;
  readonly type: 'Buy' | 'Cover' | 'Sell' | 'Short';
  /** The goal, in percent of the price at which the idea was published. */
  readonly goal: number;
  readonly comment: string;
}

/** The house's trading ideas, newest first. */
export const ideas: readonly Idea[] = [
  {
    symbol: 'XNAS:VEXL',
    type: 'Buy',
    goal: 18,
    comment:
      'Orders for the new generation of chips are double those of last year. The factory in the north opens in spring and lifts the margin by four points.',
  },
  {
    symbol: 'XNYS:SOLR',
    type: 'Buy',
    goal: 24,
    comment: 'Two states have extended their support for solar roofs until 2032. The share has not followed yet.',
  },
  {
    symbol: 'XNYS:MALL',
    type: 'Short',
    goal: -15,
    comment: 'Every eighth shop stands empty, and a large loan has to be renewed at a higher rate.',
  },
  {
    symbol: 'XNYS:ASCL',
    type: 'Buy',
    goal: 12,
    comment: 'A calm business with a dividend that has grown for 14 years. Results are due in three weeks.',
  },
  {
    symbol: 'XNAS:GLDX',
    type: 'Buy',
    goal: 9,
    comment: 'Central banks go on buying gold while interest rates fall.',
  },
  {
    symbol: 'XNYS:NWSR',
    type: 'Sell',
    goal: -11,
    comment: 'Advertisers leave faster than readers. We take the profit of the last months.',
  },
  {
    symbol: 'XNYS:CRGO',
    type: 'Buy',
    goal: 16,
    comment: 'Freight rates have turned, and the fleet is the youngest of the industry.',
  },
  {
    symbol: 'XNAS:MRDN',
    type: 'Buy',
    goal: 27,
    comment: 'Warehouses order robots for three years ahead. The company delivers before its rivals.',
  },
  {
    symbol: 'XNYS:TRBN',
    type: 'Cover',
    goal: 8,
    comment: 'The bad news is in the price. We close the short position and wait.',
  },
  {
    symbol: 'XNYS:WLDW',
    type: 'Buy',
    goal: 10,
    comment: 'A hot summer and two new brands. The share pays 3.8% while we wait.',
  },
];
