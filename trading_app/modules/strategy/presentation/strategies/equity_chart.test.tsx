import { renderToStaticMarkup } from 'react-dom/server';
import { expect, it } from 'vitest';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { EquityChart } from './equity_chart';

const draw = (...equityPct: number[]) =>
  renderToStaticMarkup(<EquityChart strategy={new StrategyModel({ equityPct })} color="red" />);

it('draws a curve of any shape, and nothing where there is none', () => {
  expect(draw()).toBe('');
  expect(draw(4)).toBe('');
  // Nothing moves: a straight line, a third above the ground.
  expect(draw(5, 5, 5)).toMatch(/viewBox="0 0 2 3".* d="M0 2C\S+ 2 \S+ 2 1 2C\S+ 2 \S+ 2 2 2"/);
  // A peak is round, and both ends are straight.
  expect(draw(0, 1, 0)).toMatch(/ d="M0 2C\S+ 1\.5 \S+ 1 1 1C\S+ 1 \S+ 1\.5 2 2"/);
});
