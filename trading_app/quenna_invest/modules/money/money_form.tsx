import { type PropsWithChildren, type ReactNode, useEffect } from 'react';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { sl } from '~/platform/locator';
import type { PageRouter } from '~/platform/router/page_router';
import { preload } from '~/platform/router/preload';
import { ReadFirst } from '~/platform/router/read_first';
import type { RouteKind } from '~/platform/router/route';
import { useRouter, useStay } from '~/platform/router/router_view';
import { useReaction, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { tellChange } from '~/trading_app/core/common/settled';
import { DataLoadErrorView, LoadingPage } from '~/trading_app/core/widgets/status_views';
import type { ConfirmationArgs } from '~/trading_app/modules/common/presentation/confirmation/confirmation_screen';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { offerToDisablePortfolio } from '~/trading_app/quenna_invest/modules/withdrawal/presentation/ui/portfolio_limit_dialog';
import type { MoneyCubit, MoneyState } from './money_cubit';
import styles from './money_form.module.css';
import { showSuccess, showUnanswered } from './show_end';

interface MoneyFormProps<S extends MoneyState> {
  cubit: MoneyCubit<S>;
  title: string;
  /** The text of the button. */
  action: string;
  onAction: () => unknown;
  underAction?: ReactNode;
  /** The page that asks for the code, where the operation needs one. */
  codeRoute?: RouteKind<ConfirmationArgs>;
  /** Says that the broker has taken the operation. */
  successText?: string;
  /** The account that the money leaves. */
  account?: AccountModel;
}

const moneyOf = ({ cash, velkorCurrencies }: AccountModel) => [
  cash,
  ...velkorCurrencies.map(({ symbol, shares }) => [symbol, shares]),
];

/** The page for an operation with money. It takes no input while that runs, and cannot be left while money moves. */
export function MoneyForm<S extends MoneyState>({
  cubit,
  title,
  action,
  onAction,
  underAction,
  codeRoute,
  successText = '',
  account,
  children,
}: PropsWithChildren<MoneyFormProps<S>>) {
  const router = useRouter();
  const { isLoading, isFailed, isReloading, isRunning, isDone, isEnabled } = useStateOf(cubit);
  const isBusy = isRunning || isDone;
  // Where a code or a page for paying comes first, no money moves yet: the client may still leave.
  const movesAtOnce = account !== undefined && codeRoute === undefined;
  useStay(isDone || (isRunning && movesAtOnce));
  useLongReturn(() => cubit.refresh());
  // Shows money that arrives while the client waits for it here, also in a currency that was not there before.
  useReaction(
    sl(BriefcaseBloc),
    ({ accounts }) => account && accounts.map(moneyOf),
    () => {
      if (isRunning) return;
      void cubit.refreshNext();
      tellChange();
    },
  );

  // Loads the page for the code ahead: until it opens, the button would look as if nobody had pressed it.
  useEffect(() => {
    if (codeRoute) preload(codeRoute);
  }, [codeRoute]);

  /** `page` is the one on top: this one, or the one that has taken the code. */
  function showEnd(page: PageRouter) {
    if (cubit.state.isUnanswered)
      showUnanswered(page, { accountId: account?.accountId ?? null, pages: [page, router] });
    else showSuccess(page, successText);
  }
  useReaction(
    cubit,
    (state) => state.isDone,
    () => showEnd(router),
  );
  useReaction(
    cubit,
    ({ confirmation }) => confirmation,
    (confirmation) => {
      if (codeRoute) void router.push(codeRoute({ confirmation, onConfirmed: showEnd }));
    },
  );
  useReaction(
    cubit,
    ({ exceededLimit }) => exceededLimit,
    (limit) => void offerToDisablePortfolio(limit, router),
  );

  if (isFailed) {
    return <DataLoadErrorView onRefresh={() => void cubit.get()} onBack={() => void router.maybePop()} />;
  }
  if (isLoading) return <LoadingPage title={title} />;
  const button = (
    <>
      <ReadFirst>
        <AppButton
          text={action}
          isLoading={isBusy || isReloading}
          onPressed={isEnabled ? () => void onAction() : undefined}
        />
      </ReadFirst>
      {underAction}
    </>
  );
  return (
    <AppScaffold appBar={<DefaultAppBar title={title} />} bottomButton={button}>
      <div className={styles.form} inert={isBusy}>
        {children}
      </div>
    </AppScaffold>
  );
}
