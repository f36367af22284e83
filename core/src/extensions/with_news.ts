import type { OrderType } from '~/core/src/common/data/models/order/order_type';
import { isUnknown, pick } from '~/platform/record';

interface Entry {
  copyWith(changes: object): this;
}

/**
 * Adds a stream's message to the known entry. It may hold only the fields that have changed; the others stay. An
 * unknown status replaces the previous one, too: otherwise a blocked account could go on trading.
 */
export function withNews<T extends Entry>(known: T | undefined, news: T): T {
  if (known === undefined) return news;
  const absent: object = new (news.constructor as new () => T)();
  return known.copyWith(
    pick(news, (name, value) => value !== absent[name as keyof typeof absent] || isUnknown(news, name)),
  );
}

/** What the broker may take away from a trade. */
const removable = ['displayPrice', 'stopLoss', 'takeProfit'];

/**
 * The same for an order or an advice. A message that tells its type tells all its terms: a stop loss that it leaves out
 * is gone.
 */
export function withTradeNews<T extends Entry>(known: T | undefined, news: T, type: OrderType | null): T {
  const trade = withNews(known, news);
  return type === null ? trade : trade.copyWith(pick(news, (name) => removable.includes(name)));
}
