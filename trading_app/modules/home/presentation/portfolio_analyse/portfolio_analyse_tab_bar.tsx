import { useMessages } from '~/core/generated/l10n';
import styles from './portfolio_analyse_tab_bar.module.css';

interface PortfolioAnalyseTabBarProps {
  /** The index of the tab that is shown. */
  selected: number;
  onSelected: (index: number) => void;
}

export function PortfolioAnalyseTabBar({ selected, onSelected }: PortfolioAnalyseTabBarProps) {
  const { byPositions, byInstruments } = useMessages();
  return (
    <div className={styles.bar} role="tablist">
      {[byPositions, byInstruments].map((label, index) => (
        <button
          key={label}
          type="button"
          role="tab"
          className={styles.tab}
          aria-selected={index === selected}
          onClick={() => onSelected(index)}
        >
          {label}
        </button>
      ))}
      <span className={styles.indicator} style={{ translate: `${100 * selected}%` }} />
    </div>
  );
}
