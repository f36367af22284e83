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

export function indicatorCards(
  financials: KestorFinancialsModel | null,
  marketCap: number | null,
  currency: string | null,
): VelkorAssetIndicatorCardData[] {
  const messages = CoreL10n.current;
  const latest = pastYears(financials).at(-1) ?? null;
  const ofLatestYear = (dialogType: 'revenue' | 'netIncome', title: string, growth: number | null) => ({
    title,
    value: formatCompactMoney(latest?.[dialogType] ?? null, currency),
    periodText: latest?.label ?? null,
    changeText: growth === null ? null : `YoY ${formatSignedPercent(growth)}`,
    isNegative: growth !== null && growth < 0,
    dialogType,
  });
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
