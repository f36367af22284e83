import { beforeAll, describe, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from './account_model';
import { PositionModel, positionKeys } from './position_model';

beforeAll(() => CoreL10n.load('ru'));

function accountOf(...positions: readonly (readonly [type: string, size: number])[]): AccountModel {
  return AccountModel.fromJson({ positions: positions.map(([securitytype, size]) => ({ securitytype, size })) });
}

describe('AccountModel', () => {
  it('has its own currency as cash, and others among its positions', () => {
    const positions = [new PositionModel({ symbol: 'USD', shares: 34776.469999999994 })];
    const account = new AccountModel({ currency: 'AMD', cash: 312_400, value: 2_354_930, positions });
    expect(['AMD', 'usd', 'EUR'].map((currency) => account.moneyIn(currency))).toEqual([312_400, 34776.47, 0]);
  });

  it('splits the account by kind of security', () => {
    const account = accountOf(['Stock', 40], ['Bond', 30], ['Stock', 20]);
    expect(account.sizePercentagesBySecurityType).toEqual([0.6, 0.3, 0.1]);
    expect([...account.groupBySecurityType]).toEqual([
      ['stock', 60],
      ['bond', 30],
      ['availableFunds', 10],
    ]);
    expect([
      account.instrumentsPercent(1),
      account.instrumentsSecurityType(1),
      account.instrumentsSecurityType(9),
    ]).toEqual(['30,00%', 'Облигации', '']);
    expect(account.getGroupedPositions.get('stock')?.map(({ size }) => size)).toEqual([40, 20]);
  });

  it('splits the account by position, without free funds made of rounding noise', () => {
    const parts = (account: AccountModel) =>
      [...account.byPositions].map(([share, { symbolName }]) => [share, symbolName]);
    expect(parts(accountOf(['Stock', 30], ['Bond', 50]))).toEqual([
      [0.5, null],
      [0.3, null],
      [0.2, 'Свободные средства'],
    ]);
    expect(parts(accountOf(['Stock', 70], ['Bond', 20], ['ETF', 10]))).toHaveLength(3);
    expect(accountOf(['Stock', 70], ['Bond', 20], ['ETF', 10]).sizePercentagesBySecurityType).toEqual([0.7, 0.2, 0.1]);
    expect(accountOf(['Stock', 50.65], ['Bond', 21.86], ['ETF', 27.49]).groupBySecurityType.size).toBe(3);
    const thirds = accountOf(['Stock', 33.33], ['Bond', 33.33], ['ETF', 33.33]);
    expect([thirds.availableSize, parts(thirds).length, thirds.groupBySecurityType.size]).toEqual([0, 1, 3]);
    expect(parts(accountOf())).toEqual([[1, null]]);
  });

  it('has a text only for some counts of its assets', () => {
    const text = (count: number) => accountOf(...Array<[string, number]>(count).fill(['Stock', 1])).portfolioAmountText;
    expect([0, 1, 3, 5, 12, 25].map(text)).toEqual([null, '1 актив', '3 актива', null, '12 активов', null]);
  });
});

it('tells positions in the same instrument apart', () => {
  const positions = ['A', 'B', 'A'].map((symbol) => new PositionModel({ symbol }));
  expect(new Set(positionKeys(positions)).size).toBe(3);
});

it('shows the price of a position as its kind is quoted', () => {
  const price = (securitytype: string, value: number | null) =>
    PositionModel.fromJson({ securitytype, price: value }).valuePrice('USD');
  expect([price('Bond', 100), price('Future', 1500), price('Stock', 10.5), price('Future', null)]).toEqual([
    '100.0%',
    '1500.0п.',
    '10,5 $',
    null,
  ]);
  expect(PositionModel.fromJson({ symbol: 'A:B:C', size: 12.5 })).toMatchObject({
    symbolCode: 'C',
    symbolSize: '12,50%',
  });
});
