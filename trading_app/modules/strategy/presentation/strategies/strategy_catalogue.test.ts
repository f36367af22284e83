import { expect, it } from 'vitest';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { arrangeStrategies, groupByTag } from './strategy_catalogue';

const strategyOf = (name: string, riskLevelId: number | undefined, ...tags: string[]) =>
  new StrategyModel({ strategyId: name.charCodeAt(0), name, tags, ...(riskLevelId && { riskLevelId }) });
const strategies = [
  strategyOf('A', 2, 'Premium'),
  strategyOf('B', 5),
  strategyOf('C', 3, 'Bonds', '7', 'Premium'),
  strategyOf('D', undefined),
  strategyOf('E', 1, '7'),
];
const names = (group: readonly StrategyModel[]) => group.map(({ name }) => name).join('');

it.each([
  [3, { connected: 'C', recommended: 'ADE', other: 'B', all: '' }],
  [0, { connected: 'C', recommended: '', other: '', all: 'ABDE' }],
  [null, { connected: 'C', recommended: '', other: '', all: '' }],
])('sorts strategies for a client with the risk profile %s', (riskProfileId, expected) => {
  const portfolios = [new PortfolioModel({ strategyId: 'C'.charCodeAt(0) })];
  const catalogue = arrangeStrategies(strategies, portfolios, riskProfileId);
  expect(Object.fromEntries(Object.entries(catalogue).map(([list, group]) => [list, names(group)]))).toEqual(expected);
});

it('groups strategies in the order of the catalogue, or of the choice', () => {
  const groups = (chosen?: string[]) =>
    [...groupByTag(strategies, chosen)].map(([tag, group]) => `${tag} ${names(group)}`);
  expect(groups()).toEqual(['Premium AC', 'null BD', 'Bonds C', '7 CE']);
  expect(groups(['7', 'Premium', 'New'])).toEqual(['7 CE', 'Premium AC', 'New ']);
});
