import { beforeAll, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { OrderBookModel } from '../order_book/order_book_model';
import { OrderFilter } from './order_filter';
import { OrderModel, WsOrderModel } from './order_model';
import { OrderStatus, XOrderStatus } from './order_status';
import { OrderType, XOrderType } from './order_type';

beforeAll(() => CoreL10n.load('ru'));

it.each([
  [{ symbolType: 'Bond', displayPrice: 98.5 }, '98.5%'],
  [{ symbolType: 'Future', displayPrice: 1500 }, '1500.0п.'],
  [{ displayPrice: 10.5 }, '10,5 $'],
  [{ symbolType: 'Future', price: 98.5 }, null],
])('shows the price of the order %o as %s', (json, price) => {
  expect(OrderModel.fromJson(json).getFormattedDisplayPrice('USD')).toBe(price);
});

it('reads a message of the stream of orders, and refuses one without its order', () => {
  const message = WsOrderModel.fromJson({
    channel: 'Orders',
    order: { number: 1892947812345678901n, status: 'Filled' },
  });
  expect(message.order).toMatchObject({ number: 1892947812345678901n, status: 'filled', animationType: 'none' });
  expect(message.toJson()).toMatchObject({ channel: 'Orders', order: { status: 'Filled', animationType: 'none' } });
  expect(() => WsOrderModel.fromJson({ channel: 'Orders' })).toThrow('WsOrderModel "order"');
});

it('names types, statuses and filters', () => {
  expect(OrderType.values.map(XOrderType.localizedName)).toEqual([
    '',
    'Лимитная',
    'Рыночная',
    'Стоп',
    'Тейк-профит',
    'Стоп-лосс',
  ]);
  expect(OrderStatus.values.slice(0, 6).map(XOrderStatus.localizedName)).toEqual([
    'Не определен',
    'Активная',
    'Отменена',
    'Ошибка',
    'Исполнена',
    'Частично исполнена',
  ]);
  expect(OrderFilter.values.map(OrderFilter.localizedName)).toEqual(['Активные', 'Исполненные', 'Снятые']);
});

it('takes an order book without levels for an empty one', () => {
  const book = OrderBookModel.fromJson({ bids: null });
  expect(book).toMatchObject({ bids: [], asks: [], spread: null });
  expect(book.toJson()).toMatchObject({ bids: [], asks: [], spread: null });
});
