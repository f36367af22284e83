import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';

/** By tag, in the order of the catalogue. Those without tags are under null. */
type StrategyGroups = ReadonlyMap<string | null, readonly StrategyModel[]>;

/** A strategy with several tags is in each of their groups. With `chosen` only those tags are there, in that order. */
export function groupByTag(strategies: readonly StrategyModel[], chosen: readonly string[] = []): StrategyGroups {
  const groups = new Map<string | null, StrategyModel[]>(chosen.map((tag) => [tag, []]));
  for (const strategy of strategies) {
    for (const tag of strategy.tags?.length ? strategy.tags : [null]) {
      if (chosen.length > 0 && (tag === null || !chosen.includes(tag))) continue;
      groups.set(tag, [...(groups.get(tag) ?? []), strategy]);
    }
  }
  return groups;
}

interface StrategyCatalogue {
  /** Those that the client follows. */
  readonly connected: readonly StrategyModel[];
  readonly recommended: readonly StrategyModel[];
  /** Too risky for the client. */
  readonly other: readonly StrategyModel[];
  /** Stands in for `recommended` and `other` while the client has no risk profile. */
  readonly all: readonly StrategyModel[];
}

/** Sorts strategies by whether the client follows them, and whether they fit the client's risk profile. */
export function arrangeStrategies(
  strategies: readonly StrategyModel[],
  portfolios: readonly PortfolioModel[],
  riskProfileId: number | null,
): StrategyCatalogue {
  const followed = new Set(portfolios.map(({ strategyId }) => strategyId));
  const connected = strategies.filter(({ strategyId }) => followed.has(strategyId));
  const rest = strategies.filter(({ strategyId }) => !followed.has(strategyId));
  const isFitting = ({ riskLevelId }: StrategyModel) => riskLevelId <= (riskProfileId ?? 0);
  const isProfiled = riskProfileId !== null && riskProfileId !== 0;
  return {
    connected,
    recommended: isProfiled ? rest.filter(isFitting) : [],
    other: isProfiled ? rest.filter((strategy) => !isFitting(strategy)) : [],
    all: riskProfileId === 0 ? rest : [],
  };
}
