/** What an order does with an instrument. */
export type ProcessType = 'buy' | 'sell';
