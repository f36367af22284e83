import { CoreL10n } from '~/core/generated/l10n';
import type {
  KestorDividendsModel,
  KestorDividendYearModel,
} from '~/core/src/common/data/models/research/kestor_research_model';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { roundTo } from '~/platform/numbers';
import {
  formatDateString,
  formatDividendFrequency,
  formatDividendYieldPercent,
  formatMoney,
  wholePercent,
} from './asset_formats';

/** What a company paid in a year. */
export interface VelkorAssetDividendRowData {
  readonly yearText: string;
  readonly amountText: string;
  /** "3% • 4": the sum in percent of the price, and the number of payments. */
  readonly detailsText: string | null;
}

/**
 * Sources tell a year's part of the price in percent or as a fraction: 0.8 can be 0.8 % or 80 %. The yield, which is
 * always in percent, shows which, once it is scaled to what the year has paid.
 */
function tellsPercentages(dividends: KestorDividendsModel | null, latest: KestorDividendYearModel | null): boolean {
  const { yieldPct = null, annualAmount = null, currency = null } = dividends ?? {};
  const { pctOfPrice = null, amount = null, currency: paidIn = null } = latest ?? {};
  if (!yieldPct || !pctOfPrice) return false;
  const isComparable = (paidIn ?? currency) === currency;
  const expected = isComparable && amount && annualAmount ? (yieldPct * amount) / annualAmount : yieldPct;
  return pctOfPrice > expected / 10;
}

/** One row for each year, the latest first. */
export function dividendHistory(dividends: KestorDividendsModel | null): VelkorAssetDividendRowData[] {
  const years = [...(dividends?.byYear ?? [])].sort((one, other) => (other.year ?? 0) - (one.year ?? 0));
  const isInPercent = tellsPercentages(dividends, years.find(({ pctOfPrice }) => pctOfPrice) ?? null);
  return years.map(({ year, amount, currency, pctOfPrice, payments }) => {
    const percent = isInPercent ? roundTo(pctOfPrice ?? 0, 0) : wholePercent(pctOfPrice ?? 0);
    const details = [percent > 0 && `${percent}%`, payments !== null && payments > 0 && payments];
    return {
      yearText: year === null ? '' : String(year),
      amountText: formatMoney(amount, currency ?? dividends?.currency ?? null),
      detailsText: details.filter(Boolean).join(' • ') || null,
    };
  });
}

/** The research names only the days of the latest payment. As long as they lie ahead, it is also the next payment. */
const upcoming = (day: string | null) =>
  day !== null && day.slice(0, 10) >= XDateTime.formatToBackend(serverClock.now()) ? day : null;

/** The latest payment and the next one. `currency` is the instrument's. */
export function dividendTexts(dividends: KestorDividendsModel | null, currency: string | null) {
  const { assetDoesNotPayDividends } = CoreL10n.current;
  const { lastPayDate = null, lastExDate = null } = dividends ?? {};
  return {
    lastDividendAmountText: formatMoney(dividends?.lastAmount ?? 0, dividends?.currency ?? currency),
    lastDividendSubtitle:
      dividends === null || dividends.byYear.length === 0 ? assetDoesNotPayDividends : formatDateString(lastPayDate),
    dividendYieldText: formatDividendYieldPercent(dividends?.yieldPct ?? null),
    dividendFrequencyText: formatDividendFrequency(dividends?.frequency ?? null),
    nextExDateText: formatDateString(upcoming(lastExDate)),
    nextPaymentDateText: formatDateString(upcoming(lastPayDate)),
  };
}
