import { expect, it } from 'vitest';
import { StrategyModel } from './strategy_model';

const curveOf = (taskResult: unknown) => StrategyModel.fromJson({ taskResult });

it('reads an equity curve of numbers and texts', () => {
  const strategy = curveOf({ equityPct: [1, ' 2.5 ', null, true, -3, '1e1'] });
  expect(strategy).toMatchObject({ equityPct: [1, 2.5, -3, 10], minEl: -3, maxEl: 10 });
  expect(String(strategy)).toContain('equityPct: [1.0, 2.5, -3.0, 10.0]');
  expect(StrategyModel.fromJson(strategy.toJson()).equals(strategy)).toBe(true);
});

it('does without an equity curve, but refuses a wrong number in one', () => {
  for (const taskResult of [null, [1], 'none', {}, { equityPct: '1' }]) {
    expect(curveOf(taskResult)).toMatchObject({ equityPct: null, minEl: 0, maxEl: 0 });
  }
  expect(curveOf({ equityPct: [] })).toMatchObject({ equityPct: [], minEl: 0, maxEl: 0 });
  for (const item of ['five', '', '0x1A', '1,5']) {
    expect(() => curveOf({ equityPct: [item] })).toThrow('StrategyModel "taskResult": Invalid double');
  }
});

it('tells a placeholder from a strategy that came with few fields', () => {
  const delivered = StrategyModel.fromJson({ strategyId: 42, drawdown: '15.5' });
  expect(delivered).toMatchObject({ riskLevelId: -1, drawdown: null, isEmpty: false });
  expect(StrategyModel.empty(42)).toMatchObject({ strategyId: 42, riskLevelId: -1, isEmpty: true });
  expect(StrategyModel.empty(42).equals(delivered)).toBe(false);
  expect(StrategyModel.fromJson({ drawdown: '15' }).drawdown).toBe(15);
});
