import styles from './pin_dots_widget.module.css';

interface PinDotsWidgetProps {
  count: number;
  filled: number;
  label: string;
}

/** Shows how many digits are typed, and none of them. */
export function PinDotsWidget({ count, filled, label }: PinDotsWidgetProps) {
  return (
    <div
      className={styles.dots}
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={count}
      aria-valuenow={filled}
    >
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is nothing but its place
        <span key={index} className={index < filled ? styles.filled : ''} />
      ))}
    </div>
  );
}
