import styles from './metric_card.module.css';
import research from './research.module.css';

interface MetricCardProps {
  label: string;
  value: string;
  /** Colours the value as a gain or as a loss. */
  look?: 'rise' | 'fall' | undefined;
  subtitle: string | null;
}

/** One figure of a company, with another one below it for comparison. */
export function MetricCard({ label, value, look, subtitle }: MetricCardProps) {
  return (
    <div className={research.card}>
      <span className={`${research.caption} ${styles.label}`}>{label}</span>
      <div>
        <p className={`${research.value} ${look ? research[look] : ''}`}>{value}</p>
        {subtitle !== null && <p className={`${research.caption} ${styles.subtitle}`}>{subtitle}</p>}
      </div>
    </div>
  );
}
