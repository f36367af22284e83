import { useEffect, useRef, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import { AdviceFilterEnum, XAdviceFilter } from '~/core/src/common/data/models/advice/advice_status';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppChipRow } from '~/core/src/common/presentation/buttons/app_chip_row';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { WindowedList } from '~/core/src/common/presentation/loaders/windowed_list';
import { showInfoSnackBar, showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import type { PageRouter } from '~/platform/router/page_router';
import { ReadFirst } from '~/platform/router/read_first';
import { useRouter, useStay } from '~/platform/router/router_view';
import { useReaction, useStateOf } from '~/platform/use_holder';
import { PagedList } from '~/trading_app/core/common/paged_list';
import { showLoadError } from '~/trading_app/core/common/use_page_error';
import { unansweredOrder } from '~/trading_app/modules/market/common/unanswered_order';
import { ResultRoute } from '~/trading_app/navigation/routes';
import { AdviceCard } from './advice_card';
import { showAdvice } from './advice_details_bottom_sheet';
import { AdvicesCubit, type AdvicesState } from './advices_cubit';
import styles from './advices_screen.module.css';

const ABOVE_BAR = 'calc(92 * var(--h) + var(--safe-bottom))';

interface AdvicesScreenProps {
  /** The advices of one account, or else of all. */
  account?: AccountModel;
  /** An advice to show once it is there. */
  adviceId?: Id | null;
}

/** Null stands for all accounts. */
const isOfAccount = (advice: AdviceModel, accountId: Id | null) => accountId === null || advice.accountId === accountId;

/** What the client's strategies advise to trade, and the client's answers. */
export function AdvicesScreen({ account, adviceId = null }: AdvicesScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = sl(AdvicesCubit);
  const [filter, setFilter] = useState<AdviceFilterEnum>('newest');
  const accountId = account?.accountId ?? null;
  // "All" takes in every account: on the page of one, the client would order what they have not read.
  const canAcceptAll = useStateOf(
    cubit,
    (state) =>
      state.canAcceptAll && state.items.every((advice) => isOfAccount(advice, accountId) || !state.isOpen(advice)),
  );
  const openTerms = useStateOf(cubit, (state) => state.openTerms);
  const isAnswering = useStateOf(cubit, ({ underWay }) => underWay.length > 0);
  const isAcceptingAll = useStateOf(cubit, ({ underWay }) => underWay.includes('all'));
  useEffect(() => void cubit.get(), [cubit]);
  useShownOnce(adviceId);
  // Clients who left the page now would not hear whether their answer was accepted.
  useStay(isAnswering);

  useReaction(cubit, ({ status, message }) => status === 'error' && message, showLoadError);
  useReaction(cubit, ({ error }) => error, showOverlayError);
  useReaction(
    cubit,
    ({ answer }) => answer,
    (answer) =>
      showInfoSnackBar(answer === 'decline' ? messages.adviceRefused : messages.adviceAccepted, { height: ABOVE_BAR }),
  );
  useReaction(
    cubit,
    ({ isUnanswered }) => isUnanswered,
    () => {
      const onDone = (result: PageRouter) => void result.pop();
      void router.push(ResultRoute(unansweredOrder({ beforeOrders: () => void router.pop(), onDone })));
    },
  );

  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.individualRecommendations} />}
      isDocked={false}
      bottomContent={
        filter === 'newest' &&
        (canAcceptAll || isAcceptingAll) && (
          <ReadFirst key={openTerms}>
            <AppButton
              text={messages.acceptAll}
              isLoading={isAcceptingAll}
              onPressed={isAnswering ? undefined : () => void cubit.acceptAll()}
            />
          </ReadFirst>
        )
      }
    >
      <div className={styles.filters}>
        <AppChipRow
          values={AdviceFilterEnum.values}
          selected={filter}
          titleOf={XAdviceFilter.localizedName}
          onSelected={setFilter}
        />
      </div>
      <RefreshIndicator onRefresh={() => void cubit.get()}>
        <Advices key={filter} filter={filter} accountId={accountId} />
      </RefreshIndicator>
    </AppScaffold>
  );
}

/** Opens an advice that a notification told of. */
function useShownOnce(adviceId: Id | null): void {
  const advice = useStateOf(sl(AdvicesCubit), ({ items }) => items.find((item) => item.adviceId === adviceId));
  const isShown = useRef(adviceId === null);
  useEffect(() => {
    if (isShown.current || advice === undefined) return;
    isShown.current = true;
    void showAdvice(advice);
  }, [advice]);
}

function Advices({ filter, accountId }: { filter: AdviceFilterEnum; accountId: Id | null }) {
  const { listIsEmpty } = useMessages();
  const cubit = sl(AdvicesCubit);
  const router = useRouter();
  const select = ({ items }: AdvicesState) =>
    items.filter((advice) => advice.getFilter === filter && isOfAccount(advice, accountId));
  // When one goes or comes, the others move: a tap could answer the one that has come under the finger.
  useReaction(
    cubit,
    (state) => select(state).map(({ adviceId }) => adviceId),
    () => router.blockTaps(),
  );
  return (
    <PagedList cubit={cubit} select={select} emptyText={listIsEmpty}>
      {(advices, state) => (
        <WindowedList items={advices} idOf={({ adviceId }) => adviceId} className={styles.list}>
          {(advice) => {
            const { adviceId } = advice;
            return (
              <div className={styles.advice}>
                <AdviceCard
                  advice={advice}
                  isOpen={state.isOpen(advice)}
                  onOpened={() => void showAdvice(advice)}
                  onAccepted={() => adviceId !== null && void cubit.accept(adviceId)}
                  onDeclined={() => adviceId !== null && void cubit.decline(adviceId)}
                />
              </div>
            );
          }}
        </WindowedList>
      )}
    </PagedList>
  );
}
