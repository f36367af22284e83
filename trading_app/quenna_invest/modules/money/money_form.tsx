import type { PropsWithChildren, ReactNode } from 'react';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { useBack, useRouter } from '~/platform/router/router_view';
import { DataLoadErrorView } from '~/trading_app/modules/common/presentation/status_views';
import styles from './money_form.module.css';

interface MoneyFormProps {
  title: string;
  /** Until then there is nothing to fill in. */
  isLoading?: boolean;
  /** Loads again what could not be had, and without which there is no form. */
  onRefresh?: (() => void) | undefined;
  /** The operation is under way: nothing changes any more, and the page stays until its end is known. */
  isBusy: boolean;
  /** What the operation is called on its button. */
  action: string;
  isActionLoading: boolean;
  /** Without it the operation cannot begin. */
  onAction: (() => void) | undefined;
  underAction?: ReactNode;
}

const stay = () => {};

/** The page on which money is moved. */
export function MoneyForm({
  title,
  isLoading = false,
  onRefresh,
  isBusy,
  action,
  isActionLoading,
  onAction,
  underAction,
  children,
}: PropsWithChildren<MoneyFormProps>) {
  const router = useRouter();
  useBack(isBusy ? stay : null);
  if (onRefresh) return <DataLoadErrorView onRefresh={onRefresh} onBack={() => void router.maybePop()} />;
  const appBar = <DefaultAppBar title={title} />;
  if (isLoading) {
    return (
      <AppScaffold appBar={appBar} isDocked={false}>
        <div className={styles.loading}>
          <AppLoader />
        </div>
      </AppScaffold>
    );
  }
  const button = (
    <>
      <AppButton text={action} isLoading={isActionLoading} onPressed={onAction} />
      {underAction}
    </>
  );
  return (
    <AppScaffold appBar={appBar} bottomButton={button}>
      <div className={styles.form} inert={isBusy}>
        {children}
      </div>
    </AppScaffold>
  );
}

export function FormSection({ title, children }: PropsWithChildren<{ title?: string }>) {
  return (
    <section className={styles.section}>
      {title && <h2 className={styles.title}>{title}</h2>}
      {children}
    </section>
  );
}
