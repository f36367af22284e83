import { type PropsWithChildren, useLayoutEffect } from 'react';
import { AppStepperIndicator } from '~/core/src/common/presentation/layout/app_stepper_indicator';
import { useRouter } from '~/platform/router/router_view';
import { Step } from '~/platform/router/step';
import styles from './question_pager.module.css';

interface QuestionPagerProps {
  /** Names for screen readers what the questions are for. */
  label: string;
  count: number;
  current: number;
  /** Blocks the question while its answer is sent. */
  isBusy: boolean;
}

/** Shows one question after another. Each slides in from the side, at its top and with nothing entered. */
export function QuestionPager({ label, count, current, isBusy, children }: PropsWithChildren<QuestionPagerProps>) {
  const router = useRouter();
  // biome-ignore lint/correctness/useExhaustiveDependencies: blocks taps while a new question slides in
  useLayoutEffect(() => router.blockTaps(), [current, router]);
  return (
    <div className={styles.pager} inert={isBusy}>
      <div className={styles.steps}>
        <AppStepperIndicator label={label} count={count} current={current} />
      </div>
      <Step key={current} name={current} className={styles.question}>
        {children}
      </Step>
    </div>
  );
}
