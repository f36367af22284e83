import { useMessages } from '~/core/generated/l10n';
import { SecurityType } from '~/core/src/common/data/enums/security_type';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { LoadingPage } from '~/trading_app/core/widgets/status_views';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import type { ProcessType } from '~/trading_app/modules/market/domain/process_type';
import { SymbolProcessRoute } from '~/trading_app/navigation/routes';
import { SymbolCubit } from './symbol_cubit';
import { SymbolTabs } from './symbol_tabs';
import { explainQualification, offerTests } from './trading_requirements';

interface SymbolScreenProps {
  symbol: SymbolModel;
  snapshot?: SymbolSnapshotModel | null;
  /** The account to trade from. */
  accountId?: Id | null;
}

/** An instrument, and the way to buy and sell it. */
export function SymbolScreen({ symbol: opened, snapshot = null, accountId = null }: SymbolScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new SymbolCubit(opened, snapshot));
  const { isLoading, symbol } = useStateOf(cubit, ({ isLoading, symbol }) => ({ isLoading, symbol }));
  if (isLoading) return <LoadingPage title={opened.symbol ?? ''} />;

  async function trade(type: ProcessType) {
    const { isKnown, symbol, snapshot, needQualification, testRequired } = cubit.state;
    if (!isKnown) {
      cubit.init();
    } else if (needQualification) {
      await explainQualification();
    } else if (testRequired) {
      const why = { title: messages.requirementsForTrading, body: messages.testingRequired };
      if (await offerTests(router, symbol, why)) cubit.init();
    } else if (snapshot !== null) {
      const { getAccounts: accounts } = sl(BriefcaseBloc).state;
      await router.push(SymbolProcessRoute({ accounts, symbol, snapshot, type, accountId }));
    }
  }
  const page = { appBar: <DefaultAppBar title={symbol.symbol ?? ''} /> };
  if (symbol.securityType === SecurityType.indexType) {
    return (
      <AppScaffold {...page} isDocked={false}>
        <SymbolTabs cubit={cubit} />
      </AppScaffold>
    );
  }
  const action = (type: ProcessType) => (symbol.isExpired ? undefined : () => void trade(type));
  return (
    <AppScaffold.twoButton
      {...page}
      buttons={
        <>
          <AppButton text={messages.buy} onPressed={action('buy')} />
          <AppButton text={messages.sell} look="ghostAccent" onPressed={action('sell')} />
        </>
      }
    >
      <SymbolTabs cubit={cubit} />
    </AppScaffold.twoButton>
  );
}
