import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { usePages } from '~/core/src/common/presentation/calendar/use_pages';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { InstrumentsTab } from './instruments_tab';
import { PortfolioAnalyseBloc } from './portfolio_analyse_bloc';
import styles from './portfolio_analyse_screen.module.css';
import { PortfolioAnalyseTabBar } from './portfolio_analyse_tab_bar';
import { PositionsTab } from './positions_tab';

const TABS = [PositionsTab, InstrumentsTab];

/** How an account is split between its positions, and between kinds of security. */
export function PortfolioAnalyseScreen({ accountId }: { accountId: string }) {
  const { analyse } = useMessages();
  const state = useStateOf(useHolder(() => new PortfolioAnalyseBloc(accountId)));
  return (
    <AppScaffold appBar={<DefaultAppBar title={analyse} />} isDocked={false}>
      {state.kind === 'accountSuccess' ? (
        <Tabs account={state.result} />
      ) : (
        <div className={styles.centre}>{state.kind === 'loading' ? <AppLoader /> : state.message}</div>
      )}
    </AppScaffold>
  );
}

function Tabs({ account }: { account: AccountModel }) {
  const { page, goTo, view, onScroll, onPointerDown } = usePages(TABS.length, 0);
  return (
    <div className={styles.tabs}>
      <PortfolioAnalyseTabBar selected={page} onSelected={goTo} />
      <div ref={view} className={styles.pages} onScroll={onScroll} onPointerDown={onPointerDown}>
        {TABS.map((Tab, index) => (
          <div key={Tab.name} className={styles.page} role="tabpanel" inert={index !== page}>
            <Tab account={account} />
          </div>
        ))}
      </div>
    </div>
  );
}
