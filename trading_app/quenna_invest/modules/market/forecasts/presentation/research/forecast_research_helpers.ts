import { CoreL10n, type Language } from '~/core/generated/l10n';
import type {
  KestorDividendsModel,
  KestorMetricsModel,
  KestorRecommendationsModel,
} from '~/core/src/common/data/models/research/kestor_research_model';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { currencySign, priceDecimals, XNum } from '~/core/src/extensions/num_extension';
import { DateTime } from '~/platform/date_time';
import { formatDecimal } from '~/platform/formats';
import { roundTo } from '~/platform/numbers';
import type { BuildFactsModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';

type Figure = number | null;

const UNKNOWN = '—';

const fixed = (value: number, decimals: number) =>
  formatDecimal((roundTo(value, decimals) + 0).toFixed(decimals), CoreL10n.locale);
/** Research has the dollar in front. Every other sign stands behind, as in the whole app. */
const withSign = (amount: string, currency: string | null) =>
  currency === 'USD' ? `$${amount}` : `${amount} ${currencySign(currency)}`.trimEnd();
const atMost = (value: number, decimals: number) => formatDecimal(String(roundTo(value, decimals)), CoreL10n.locale);
const whole = (value: number) => roundTo(value, 0) + 0;
const withPlus = (value: number, text: string) => (value > 0 ? `+${text}` : text);
const sum = (...counts: Figure[]) => whole(counts.reduce<number>((total, count) => total + (count ?? 0), 0));

function firstNonEmpty(...texts: (string | null)[]): string | null {
  return texts.map((text) => text?.trim()).find(Boolean) ?? null;
}

/** How the figures of research read. Percentages come in percent: 12.5 is 12.5 %. For most figures, 0 means unknown. */
export const ForecastResearchHelpers = {
  /** With the currency's code: "$1,234.50 USD", "1,950.00 AMD". */
  formatPrice(price: Figure, currency: string | null): string {
    const written = ForecastResearchHelpers.formatPriceValue(price, currency === 'USD' ? currency : null);
    return price === null || !currency ? written : `${written} ${currency}`;
  },

  formatPriceValue: (price: Figure, currency: string | null): string =>
    price === null ? UNKNOWN : withSign(fixed(price, priceDecimals(price, 2)), currency),

  /** In whole units, unless the price is too small for that. */
  formatCompactPrice: (price: Figure, currency: string | null): string =>
    price === null ? UNKNOWN : withSign(atMost(price, priceDecimals(price, 0)), currency),

  /** Earnings per share, which are often less than 1. */
  formatEarnings: (earnings: Figure): string =>
    earnings === null ? UNKNOWN : atMost(earnings, priceDecimals(earnings, 2)),

  formatChangeAbs: (change: Figure): string =>
    change === null ? UNKNOWN : withPlus(change, atMost(change, priceDecimals(change, 2))),

  formatSignedPercent: (percent: Figure): string => (percent ? withPlus(percent, `${atMost(percent, 1)}%`) : UNKNOWN),

  formatDailyChange(change: Figure, percent: Figure): string {
    if (change === null && percent === null) return UNKNOWN;
    const { formatChangeAbs, formatSignedPercent } = ForecastResearchHelpers;
    return CoreL10n.current.velkorForecastsResearchDailyChange(formatChangeAbs(change), formatSignedPercent(percent));
  },

  formatPercent: (percent: Figure, locale: Language = CoreL10n.locale): string =>
    percent ? XNum.percentFormatLocalized(percent, locale) : UNKNOWN,

  formatRatio: (ratio: Figure): string => (ratio ? atMost(ratio, 1) : UNKNOWN),

  formatMarketCap: (millions: Figure, currency: string | null): string =>
    millions === null ? UNKNOWN : XNum.shortMoneyFormat(millions * 1_000_000, currency, CoreL10n.locale),

  /** A text that is no date stays as it is. */
  formatForecastDate(text: string | null): string {
    if (!text) return UNKNOWN;
    const date = DateTime.tryParse(text);
    return date === null ? text : XDateTime.formatDate(date);
  },

  /** From 0 to 1. */
  rangePosition(high: Figure, low: Figure, price: Figure, fallbackPct: Figure = null): Figure {
    const within = (position: number) => Math.min(Math.max(position, 0), 1);
    if (fallbackPct !== null) return within(fallbackPct);
    if (high === null || low === null || price === null || low >= high) return null;
    return within((price - low) / (high - low));
  },

  totalRecommendations({ total, strongBuy, buy, hold, sell, strongSell }: KestorRecommendationsModel): number {
    return (total !== null && Math.max(whole(total), 0)) || sum(strongBuy, buy, hold, sell, strongSell);
  },

  buyRecommendationsCount: ({ strongBuy, buy }: KestorRecommendationsModel): number => sum(strongBuy, buy),

  dividendYieldPct(
    dividends: KestorDividendsModel | null,
    facts: BuildFactsModel | null,
    metrics: KestorMetricsModel | null,
  ): Figure {
    return metrics?.divYield || dividends?.yieldPct || facts?.dividendYieldPct || null;
  },

  returnYtdSubtitle: (percent: Figure): string | null =>
    percent === null
      ? null
      : CoreL10n.current.velkorForecastsResearchReturnYtd(ForecastResearchHelpers.formatSignedPercent(percent)),

  marketCapRankSubtitle: (rank: Figure): string | null =>
    rank === null || rank <= 0 ? null : CoreL10n.current.velkorForecastsResearchMarketCapRank(String(whole(rank))),

  /** With a decimal comma in every language. */
  payoutSubtitle: (percent: Figure): string | null =>
    percent
      ? CoreL10n.current.velkorForecastsResearchPayoutRatio(ForecastResearchHelpers.formatPercent(percent, 'ru'))
      : null,

  interestCoverageSubtitle: (coverage: Figure): string | null =>
    coverage === null || coverage <= 0
      ? null
      : CoreL10n.current.velkorForecastsResearchInterestCoverage(coverage.toFixed(coverage >= 10 ? 0 : 1)),

  epsGrowthSubtitle: (percent: Figure): string | null =>
    percent
      ? CoreL10n.current.velkorForecastsResearchEpsGrowthYear(ForecastResearchHelpers.formatSignedPercent(percent))
      : null,

  forwardPeSubtitle: (ratio: Figure): string | null =>
    ratio ? CoreL10n.current.velkorForecastsResearchForwardPe(ForecastResearchHelpers.formatRatio(ratio)) : null,

  exchangeChip: (ticker: string, exchange: string): string => (exchange === '' ? ticker : `${ticker} · ${exchange}`),

  sectorLine(industry: string | null, sector: string | null, subIndustry: string | null): string {
    const parts = [firstNonEmpty(subIndustry, industry), firstNonEmpty(sector)];
    return [...new Set(parts)].filter(Boolean).join(' · ');
  },
};
