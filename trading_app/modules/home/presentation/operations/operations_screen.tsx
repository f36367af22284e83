import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { Days } from '~/trading_app/core/common/day_list';
import { ListLoader, ListMessage } from '~/trading_app/core/common/list_message';
import type { OperationModel } from '~/trading_app/modules/home/data/models/operation/operation_model';
import { OperationCubit } from './operation_cubit';
import styles from './operations_screen.module.css';

/** What the partner broker has done under an agreement, day by day. */
export function OperationsScreen({ agreement }: { agreement: string }) {
  const messages = useMessages();
  const cubit = useHolder(() => new OperationCubit(agreement));
  const { isLoading, sorted, message } = useStateOf(cubit);
  return (
    <AppScaffold appBar={<DefaultAppBar title={messages.operations} />} isDocked={false}>
      {isLoading ? (
        <ListLoader />
      ) : (
        <RefreshIndicator onRefresh={() => void cubit.get()}>
          {sorted.length === 0 ? (
            <ListMessage
              text={message ?? messages.listIsEmpty}
              onRefresh={message === null ? undefined : () => void cubit.get()}
            />
          ) : (
            <Days items={sorted} dateOf={({ date }) => date} idOf={({ id }) => id}>
              {(operation) => <OperationWidget operation={operation} />}
            </Days>
          )}
        </RefreshIndicator>
      )}
    </AppScaffold>
  );
}

function OperationWidget({ operation: { title, statusName, date } }: { operation: OperationModel }) {
  return (
    <AppLineButton
      title={title}
      subtitles={
        statusName !== null && (
          <span className={styles.status}>
            {statusName} • {date && XDateTime.todayFormat(date)}
          </span>
        )
      }
    />
  );
}
