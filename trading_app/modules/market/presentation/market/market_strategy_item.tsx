import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { XNum } from '~/core/src/extensions/num_extension';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { DayChange } from '~/trading_app/modules/market/common/day_change';
import { InstrumentRow } from '~/trading_app/modules/market/common/instrument_row';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { StrategyDetailRoute } from '~/trading_app/navigation/routes';

/** A strategy in a list, with its yearly return. It opens the strategy's page. */
export function MarketStrategyItem({ strategy }: { strategy: StrategyModel }) {
  const router = useRouter();
  const { authorAvatar, name, minimumInvestment, currency, apr, strategyId } = strategy;

  function open() {
    const { portfolios } = sl(ConnectedStrategiesBloc).state;
    const portfolio = portfolios.find((connected) => connected.strategyId === strategyId);
    void router.push(StrategyDetailRoute({ strategy, ...(portfolio && { portfolio }) }));
  }
  return (
    <InstrumentRow
      image={authorAvatar}
      type={null}
      name={name}
      code={minimumInvestment === null ? null : XNum.moneyFormat(minimumInvestment, { currency })}
      price={<DayChange changePct={apr} />}
      onPressed={open}
    />
  );
}
