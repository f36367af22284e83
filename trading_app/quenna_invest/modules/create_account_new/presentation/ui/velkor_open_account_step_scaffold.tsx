import type { ComponentProps, PropsWithChildren, ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppStepperIndicator } from '~/core/src/common/presentation/layout/app_stepper_indicator';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import styles from './velkor_open_account_step_scaffold.module.css';

const STEPS = 8;

interface VelkorOpenAccountStepScaffoldProps {
  /** From 0 to 7. */
  stepIndex: number;
  title: string;
  subtitle?: string;
  button: ReactNode;
  /** Until then there is nothing to show. */
  isLoading?: boolean;
}

/** The frame of every step on the way to an account. */
export function VelkorOpenAccountStepScaffold({
  stepIndex,
  title,
  subtitle,
  button,
  isLoading = false,
  children,
}: PropsWithChildren<VelkorOpenAccountStepScaffoldProps>) {
  const { velkorOpenAccountTitle } = useMessages();
  return (
    <AppScaffold appBar={<DefaultAppBar title={velkorOpenAccountTitle} />} bottomButton={button}>
      {isLoading ? (
        <div className={styles.loading}>
          <AppLoader />
        </div>
      ) : (
        <div className={styles.content}>
          <AppStepperIndicator count={STEPS} current={stepIndex} />
          <h2 className={styles.title}>{title}</h2>
          {subtitle && <p className={styles.subtitle}>{subtitle}</p>}
          {children}
        </div>
      )}
    </AppScaffold>
  );
}

type VelkorOpenAccountButtonsProps = Pick<ComponentProps<typeof AppButton>, 'text' | 'onPressed' | 'isLoading'>;

/** What leads on from a step. */
export function VelkorOpenAccountButtons({ onPressed, ...button }: VelkorOpenAccountButtonsProps) {
  function press() {
    closeKeyboard();
    onPressed?.();
  }
  return <AppButton {...button} onPressed={onPressed && press} />;
}
