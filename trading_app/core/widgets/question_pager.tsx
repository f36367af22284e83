import { type PropsWithChildren, useLayoutEffect } from 'react';
import { AppStepperIndicator } from '~/core/src/common/presentation/layout/app_stepper_indicator';
import { useRouter } from '~/platform/router/router_view';
import styles from './question_pager.module.css';

interface QuestionPagerProps {
  /** How many questions there are. */
  count: number;
  current: number;
  /** Nothing can be answered meanwhile. */
  isBusy: boolean;
}

/** Shows one question after another. Each comes in from the side, and begins at its top, with nothing of the one before. */
export function QuestionPager({ count, current, isBusy, children }: PropsWithChildren<QuestionPagerProps>) {
  const router = useRouter();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each question moves in
  useLayoutEffect(() => router.move(), [current, router]);
  return (
    <div className={styles.pager} inert={isBusy}>
      <div className={styles.steps}>
        <AppStepperIndicator count={count} current={current} />
      </div>
      <div key={current} className={styles.question}>
        {children}
      </div>
    </div>
  );
}
