import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppTabs } from '~/core/src/common/presentation/layout/app_tabs';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { ListLoader, ListMessage } from '~/trading_app/core/common/list_message';
import { InstrumentsTab } from './instruments_tab';
import { PortfolioAnalyseBloc } from './portfolio_analyse_bloc';
import styles from './portfolio_analyse_screen.module.css';
import { PositionsTab } from './positions_tab';

/** How an account is split between its positions, and between kinds of security. */
export function PortfolioAnalyseScreen({ accountId }: { accountId: string }) {
  const { analyse } = useMessages();
  const bloc = useHolder(() => new PortfolioAnalyseBloc(accountId));
  const state = useStateOf(bloc);
  useLongReturn(() => bloc.refresh());
  return (
    <AppScaffold appBar={<DefaultAppBar title={analyse} />} isDocked={false}>
      {state.kind === 'loading' && <ListLoader />}
      {state.kind === 'accountSuccess' && <Tabs account={state.result} />}
      {state.kind === 'error' && <ListMessage text={state.message} onRefresh={() => void bloc.refresh()} />}
    </AppScaffold>
  );
}

function Tabs({ account }: { account: AccountModel }) {
  const { byPositions, byInstruments } = useMessages();
  const tabs = [
    { label: byPositions, content: <PositionsTab account={account} /> },
    { label: byInstruments, content: <InstrumentsTab account={account} /> },
  ];
  return (
    <AppTabs
      tabs={tabs.map(({ label, content }) => ({ label, content: <div className={styles.tab}>{content}</div> }))}
    />
  );
}
