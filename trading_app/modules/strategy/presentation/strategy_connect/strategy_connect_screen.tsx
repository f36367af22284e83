import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { IllustratedMessage } from '~/trading_app/core/widgets/illustrated_message';

/** Another edition connects accounts to strategies here; this one does on the VelkorStrategyConnectScreen. */
export function StrategyConnectScreen() {
  return (
    <AppScaffold isDocked={false}>
      <IllustratedMessage text="This screen is for Ostrel Invest only" />
    </AppScaffold>
  );
}
