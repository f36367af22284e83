import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import type { Id } from '~/platform/numbers';
import { useHolder } from '~/platform/use_holder';
import { DayList } from '~/trading_app/core/common/day_list';
import { TransactionBloc } from './transaction_bloc';
import { TransactionWidget } from './transaction_widget';

/** The money that came to an account and left it, day by day. */
export function TransactionsScreen({ accountId }: { accountId: Id }) {
  const { transactions } = useMessages();
  const bloc = useHolder(() => new TransactionBloc(accountId));
  return (
    <AppScaffold appBar={<DefaultAppBar title={transactions} />} isDocked={false}>
      <RefreshIndicator onRefresh={() => void bloc.get()}>
        <DayList
          cubit={bloc}
          dateOf={({ timestamp }) => timestamp?.toLocalDay() ?? null}
          idOf={({ transactionId }) => transactionId}
        >
          {(transaction) => <TransactionWidget transaction={transaction} />}
        </DayList>
      </RefreshIndicator>
    </AppScaffold>
  );
}
