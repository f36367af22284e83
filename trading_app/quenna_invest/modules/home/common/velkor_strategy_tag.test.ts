import { expect, it } from 'vitest';
import { assetImage } from '~/core/src/common/config/assets/picture';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import {
  getVelkorHomeStrategyCardBg,
  getVelkorPortfolioTags,
  getVelkorStrategyCardBg,
  getVelkorStrategyCardImage,
  getVelkorStrategyTag,
  IterableVelkorStrategyTagX,
  type VelkorStrategyTag,
  VelkorStrategyTagX,
} from './velkor_strategy_tag';

it.each<[string[] | null, VelkorStrategyTag[], VelkorStrategyTag]>([
  [['premium', 'BONDS'], ['bonds', 'premium'], 'bonds'],
  [['Premium', 'High Yield', 'With a minimum amount'], ['withMinAmount', 'highYield', 'premium'], 'withMinAmount'],
  [['Bond', ' Bonds', 'Other'], [], 'other'],
  [null, [], 'other'],
])('finds in %j the tags %j', (tagsEn, tags, first) => {
  const strategy = new StrategyModel({ tagsEn });
  expect([getVelkorPortfolioTags(strategy), getVelkorStrategyTag(strategy)]).toEqual([tags, first]);
});

it('shows tags in their own order, each with its artwork', () => {
  const sorted = IterableVelkorStrategyTagX.sortedByTag(
    new Set(['other', 'premium', 'highYield', 'bonds', 'withMinAmount'] as const),
  );
  expect(sorted).toEqual(['withMinAmount', 'bonds', 'highYield', 'premium', 'other']);
  for (const tag of sorted) {
    const pictures = [getVelkorStrategyCardBg, getVelkorHomeStrategyCardBg, getVelkorStrategyCardImage];
    for (const path of [...pictures.map((of) => of(tag)), VelkorStrategyTagX.icon(tag) ?? []].flat()) {
      expect(assetImage(path)).toBeTruthy();
    }
  }
});
