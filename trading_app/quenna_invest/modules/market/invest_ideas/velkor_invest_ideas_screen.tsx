import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppChipRow } from '~/core/src/common/presentation/buttons/app_chip_row';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { WindowedList } from '~/core/src/common/presentation/loaders/windowed_list';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { ListLoader, ListMessage } from '~/trading_app/core/common/list_message';
import { InvestIdeaCard } from './invest_idea_card';
import { InvestIdeasFilter, VelkorInvestIdeasCubit } from './velkor_invest_ideas_cubit';
import styles from './velkor_invest_ideas_screen.module.css';

/** All investment ideas that are still valid. */
export function VelkorInvestIdeasScreen() {
  const { velkorInvestIdeasSectionTitle } = useMessages();
  const cubit = useHolder(() => new VelkorInvestIdeasCubit());
  const { status, message, filter, filteredSignals } = useStateOf(cubit);
  useLongReturn(() => cubit.refresh());
  return (
    <AppScaffold appBar={<DefaultAppBar title={velkorInvestIdeasSectionTitle} />} isDocked={false}>
      <div className={styles.chips}>
        <AppChipRow
          values={InvestIdeasFilter.values}
          selected={filter}
          titleOf={InvestIdeasFilter.getTitle}
          onSelected={(chosen) => cubit.changeFilter(chosen)}
        />
      </div>
      {status === 'loading' && <ListLoader />}
      {status === 'error' && <ListMessage text={message} onRefresh={() => void cubit.get()} />}
      {status === 'success' && (
        // The key scrolls the list to its top when the filter changes.
        <div key={filter} className={styles.list}>
          <WindowedList items={filteredSignals} idOf={({ signalId }) => signalId} usualHeight={312}>
            {(signal) => <InvestIdeaCard signal={signal} heading="h2" />}
          </WindowedList>
        </div>
      )}
    </AppScaffold>
  );
}
