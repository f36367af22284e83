import { memo } from 'react';
import { useMessages } from '~/core/generated/l10n';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { VelkorHomeStrategyCard } from '~/trading_app/quenna_invest/modules/home/ui/strategies/velkor_home_strategy_card';
import { CardStrip } from './card_strip';

/** The strategies that the client does not follow yet. */
export const AvailableStrategies = memo(function AvailableStrategies({
  strategies,
}: {
  strategies: readonly StrategyModel[];
}) {
  return (
    <CardStrip caption={useMessages().velkorAvailableStrategiesHomeTitle}>
      {strategies.map((strategy) => (
        <VelkorHomeStrategyCard key={String(strategy.strategyId)} strategy={strategy} />
      ))}
    </CardStrip>
  );
});
