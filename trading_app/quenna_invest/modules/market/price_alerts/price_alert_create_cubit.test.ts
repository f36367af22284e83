import { beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { FakeWire, serviceOver } from '~/platform/testing/wire';
import { PriceAlertCreateCubit } from './price_alert_create_cubit';
import { PriceAlertRepository } from './price_alert_repository';

const wire = new FakeWire();

beforeEach(async () => {
  await CoreL10n.load('en');
  wire.sent.length = 0;
  wire.answers = ['200 []'];
  wire.headers = { pagination: '{"totalCount":3}' };
  locator.singleton(MainApiService, serviceOver(wire, MainApiService));
  locator.singleton(PriceAlertRepository, new PriceAlertRepository(serviceOver(wire, MainApiService)));
});

function alertAt(currentPrice: number | null, decimals = 2): PriceAlertCreateCubit {
  return new PriceAlertCreateCubit({
    symbolId: 'XNAS:QVTA',
    title: 'QVTA',
    type: null,
    currency: 'USD',
    decimals,
    currentPrice,
  });
}

type Typed = { price: string } | { percent: string };

it.each<[now: number | null, typed: Typed, price: string, percent: string, says: string]>([
  [100, { price: '101,5' }, '101,5', '2', 'create'],
  [100, { price: '0.99' }, '0.99', '-99', 'create'],
  [100, { price: '250' }, '250', '', ''],
  [100, { price: '.' }, '.', '', ''],
  [100.004, { price: '100' }, '100', '0', 'same'],
  [null, { price: '100' }, '100', '', ''],
  [100, { percent: '-10' }, '90.00', '-10', 'create'],
  [100, { percent: '0' }, '100.00', '0', 'same'],
  [100, { percent: '101' }, '', '101', ''],
  [100, { percent: '--5' }, '', '--5', ''],
  [0.01, { percent: '-99' }, '', '-99', ''],
])('at %s, after %o, reads "%s" and "%s"', (now, typed, price, percent, says) => {
  const cubit = alertAt(now);
  if ('price' in typed) cubit.onPriceChanged(typed.price);
  else cubit.onPercentChanged(typed.percent);
  const { priceText, percentText, canCreate, sameAsCurrentPrice } = cubit.state;
  expect([priceText, percentText]).toEqual([price, percent]);
  expect([canCreate && 'create', sameAsCurrentPrice && 'same'].filter(Boolean).join()).toBe(says);
});

it('sends an alert once, and keeps what was typed when it is refused', async () => {
  const cubit = alertAt(100, 9);
  await settle();
  expect([cubit.state.activeCount, cubit.decimals]).toEqual([3, 6]);
  wire.answers = ['400 {"message":"Too many"}'];
  const told: string[] = [];
  cubit.stream.subscribe(({ errorText, loadError }) => (errorText || loadError) && told.push(errorText || loadError));
  cubit.onPriceChanged('101.5');
  await Promise.all([cubit.create(), cubit.create()]);
  expect([told, cubit.state.priceText, cubit.state.canCreate]).toEqual([['Too many'], '101.5', true]);

  wire.sent.length = 0;
  wire.answers = ['200 {"price":100.5}', '200 {}', '400 {"message":"No list"}'];
  await cubit.create();
  await settle();
  expect([cubit.state.isCreated, told]).toEqual([true, ['Too many']]);
  expect((await wire.lines()).map((line) => line.replace('https://api.example/marketdata', ''))).toEqual([
    'GET /symbols/XNAS:QVTA/snapshot',
    'POST /pricealerts {"symbol":"XNAS:QVTA","price":101.5,"createPrice":100.5,"active":true}',
    'GET /pricealerts?symbol=XNAS%3AQVTA&active=true&page=1&pagesize=1&pagination=true&orderby=updateDate+desc',
  ]);
});

it.each([
  [100, '90.00', '13'],
  [null, '72.00', '-10'],
])('calculates anew from a reloaded price, after %s before', async (evening, threshold, percent) => {
  const cubit = alertAt(evening);
  cubit.onPercentChanged('-10');
  wire.answers = ['200 {"price":80}'];
  await cubit.refresh();
  const { priceText, percentText } = cubit.state;
  expect([cubit.currentPriceText, priceText, percentText]).toEqual(['80.00 $', threshold, percent]);
});

it.each([
  [80, 'Current price 80.00 $'],
  [90.001, 'Current price 90.00 $'],
  [null, 'Current price —'],
])('makes no alert for a fall that is over: the price is %s by now', async (price, said) => {
  const cubit = alertAt(100);
  await settle();
  cubit.onPercentChanged('-10');
  const told: string[] = [];
  cubit.stream.subscribe(({ errorText }) => errorText && told.push(errorText));
  wire.sent.length = 0;
  wire.answers = [`200 {"price":${price}}`];
  await cubit.create();
  expect([told, wire.sent.length, cubit.state.isCreated]).toEqual([[said], 1, false]);
});
