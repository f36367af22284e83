import styles from './app_stepper_indicator.module.css';

interface AppStepperIndicatorProps {
  /** Names for screen readers what the steps lead to. */
  label: string;
  count: number;
  /** The index of the step that the user is at. */
  current: number;
}

/** How far a flow of several steps has come. */
export function AppStepperIndicator({ label, count, current }: AppStepperIndicatorProps) {
  const steps = Array.from({ length: count }, (_, step) => step);
  return (
    <div
      className={styles.steps}
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={count}
      aria-valuenow={current + 1}
    >
      {steps.map((step) => (
        <span key={step} className={step <= current ? styles.reached : undefined} />
      ))}
    </div>
  );
}
