import { CoreL10n } from '~/core/generated/l10n';
import type {
  KestorFinancialsModel,
  KestorFinancialYearModel,
} from '~/core/src/common/data/models/research/kestor_research_model';
import { realText } from '~/platform/numbers';
import { formatCompactMoney, formatSignedPercent } from './asset_formats';

export type AssetIndicatorDialogType = 'companyValue' | 'revenue' | 'netIncome';

export interface VelkorAssetIndicatorCardData {
  readonly title: string;
  readonly value: string;
  /** The financial year that the value belongs to. */
  readonly periodText: string | null;
  /** "YoY +12.5%" */
  readonly changeText: string | null;
  readonly isNegative: boolean;
  readonly dialogType: AssetIndicatorDialogType;
}

/** A financial year, in millions. */
export interface VelkorAssetChartBarData {
  readonly label: string;
  readonly revenue: number;
  readonly netIncome: number;
}

/** The years that are over, the latest last. */
function pastYears(financials: KestorFinancialsModel | null): KestorFinancialYearModel[] {
  const years = financials?.years.filter(({ forecast }) => !forecast) ?? [];
  return years.sort((one, other) => (one.fy ?? 0) - (other.fy ?? 0));
}

/**
 * Sources tell growth as a fraction or in percent: 0.8 can be 80 % or 0.8 %, and -1.6, of a profit that became a loss,
 * -160 % or -1.6 %. The years themselves show which.
 */
function growthOf(told: number | null, before: number | null, latest: number | null): number | null {
  if (told === null || latest === null || before === null || before <= 0) return told;
  const grown = latest / before - 1;
  if (Math.abs(told) > 1) return Math.abs(told - grown) < Math.abs(told / 100 - grown) ? told * 100 : told;
  const isPercent = Math.abs(told / 100 - grown) < Math.min(Math.abs(told - grown), 0.01);
  return isPercent ? told / 100 : told;
}

export function indicatorCards(
  financials: KestorFinancialsModel | null,
  marketCap: number | null,
  currency: string | null,
): VelkorAssetIndicatorCardData[] {
  const messages = CoreL10n.current;
  const [latest, before] = pastYears(financials).reverse();
  const ofLatestYear = (dialogType: 'revenue' | 'netIncome', title: string, told: number | null) => {
    const growth = growthOf(told, before?.[dialogType] ?? null, latest?.[dialogType] ?? null);
    return {
      title,
      value: formatCompactMoney(latest?.[dialogType] ?? null, currency),
      periodText: latest?.label ?? null,
      changeText: growth === null ? null : `YoY ${formatSignedPercent(growth)}`,
      isNegative: growth !== null && growth < 0,
      dialogType,
    };
  };
  return [
    {
      title: messages.assetCompanyValue,
      value: formatCompactMoney(marketCap, currency),
      periodText: null,
      changeText: null,
      isNegative: false,
      dialogType: 'companyValue',
    },
    ofLatestYear('revenue', messages.assetRevenue, financials?.revenueGrowthYoy ?? null),
    ofLatestYear('netIncome', messages.assetNetIncome, financials?.netIncomeGrowthYoy ?? null),
  ];
}

export function indicatorChartData(financials: KestorFinancialsModel | null): VelkorAssetChartBarData[] {
  return pastYears(financials).map(({ label, fy, revenue, netIncome }) => ({
    label: label ?? (fy === null ? '' : realText(fy)),
    revenue: revenue ?? 0,
    netIncome: netIncome ?? 0,
  }));
}
