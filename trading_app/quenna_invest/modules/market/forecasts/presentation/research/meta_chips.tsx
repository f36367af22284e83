import type { KestorOverviewModel } from '~/core/src/common/data/models/research/kestor_research_model';
import { ForecastResearchHelpers } from './forecast_research_helpers';
import styles from './meta_chips.module.css';

interface MetaChipsProps {
  ticker: string;
  overview: KestorOverviewModel | null;
  /** Used where the overview lacks them. */
  sector?: string | null;
  exchange?: string | null;
}

/** Where a share is traded, and what its company does. */
export function MetaChips({ ticker, overview, sector = null, exchange = null }: MetaChipsProps) {
  const place = overview?.exchange ?? exchange;
  const line = ForecastResearchHelpers.sectorLine(
    overview?.industry ?? sector,
    overview?.sector ?? sector,
    overview?.subIndustry ?? null,
  );
  if (!place && line === '') return null;
  return (
    <p className={styles.chips}>
      {place && <span className={styles.chip}>{ForecastResearchHelpers.exchangeChip(ticker, place)}</span>}
      {line}
    </p>
  );
}
