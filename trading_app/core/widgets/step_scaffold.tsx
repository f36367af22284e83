import type { PropsWithChildren, ReactNode } from 'react';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppStepperIndicator } from '~/core/src/common/presentation/layout/app_stepper_indicator';
import { Step } from '~/platform/router/step';
import { ListLoader } from '~/trading_app/core/common/list_message';
import styles from './step_scaffold.module.css';

interface StepScaffoldProps {
  /** Names what the steps lead to. */
  appBarTitle: string;
  stepCount: number;
  /** From 0 on. */
  stepIndex: number;
  title?: string;
  subtitle?: string;
  /** One, or several under each other. */
  button: ReactNode;
  hidesButtonForKeyboard?: boolean;
  /** Shows a loader in place of the content. */
  isLoading?: boolean;
  /** Blocks the content while what was entered is sent. */
  isBusy?: boolean;
  /** What was entered can no longer be changed. */
  isLocked?: boolean;
}

/** The frame of each step in a long form, such as the opening of an account. */
export function StepScaffold({
  appBarTitle,
  stepCount,
  stepIndex,
  title,
  subtitle,
  button,
  hidesButtonForKeyboard = false,
  isLoading = false,
  isBusy = false,
  isLocked = false,
  children,
}: PropsWithChildren<StepScaffoldProps>) {
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={appBarTitle} />}
      bottomButton={button}
      hidesButtonForKeyboard={hidesButtonForKeyboard}
    >
      {isLoading ? (
        <ListLoader />
      ) : (
        <Step name={title} className={`${styles.content} ${isLocked ? styles.locked : ''}`} inert={isBusy || isLocked}>
          <AppStepperIndicator label={appBarTitle} count={stepCount} current={stepIndex} />
          {title && <h2 className={styles.title}>{title}</h2>}
          {subtitle && <p className={styles.subtitle}>{subtitle}</p>}
          {children}
        </Step>
      )}
    </AppScaffold>
  );
}
