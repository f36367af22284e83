import { hashOf } from '~/platform/equality';
import { settings } from '~/platform/settings';
import type {
  BuildGroupModel,
  BuildPickModel,
  PortfolioBuildResponseModel,
  PortfolioPerformanceResponseModel,
  ThemeGroupModel,
  ThemeModel,
} from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';

export type ForecastAnswer = 'yes' | 'no';

/** By the identifiers of the themes, in the order in which they were first answered. */
export type ForecastAnswers = ReadonlyMap<string, ForecastAnswer>;

type Build = PortfolioBuildResponseModel | null;
type Codes = readonly string[];

/** Two series of the same dates, which begin at 100, and the bounds of what is drawn. */
export interface ForecastsPortfolioChartData {
  readonly portfolioSpots: readonly number[];
  readonly benchmarkSpots: readonly (number | null)[];
  readonly minY: number;
  readonly maxY: number;
}

const sectorPalette = [
  'var(--accent-on-container)',
  'var(--success-on-container)',
  'var(--warning-on-container)',
  'var(--error-default)',
  'var(--decorative-blue)',
  'var(--decorative-pink)',
] as const;

const within = (value: number, highest: number) => Math.min(Math.max(value, 0), highest);

/** The rules by which answers become a forecast, and a forecast a portfolio. */
export const ForecastsDeckHelpers = {
  /** From 0 to 1; null where no market trades the question. */
  marketYesProbability({ market }: ThemeModel): number | null {
    if (market === null) return null;
    const told = market.sources.map(({ probability }) => probability).filter((probability) => probability !== null);
    const mean = told.length === 0 ? null : told.reduce((sum, probability) => sum + probability, 0) / told.length;
    const probability = market.probability ?? mean;
    return probability && within(probability, 1);
  },

  hasMarketData: (theme: ThemeModel): boolean => ForecastsDeckHelpers.marketYesProbability(theme) !== null,

  marketLeanAnswer(theme: ThemeModel): ForecastAnswer | null {
    const probability = ForecastsDeckHelpers.marketYesProbability(theme);
    if (probability === null) return null;
    return probability >= 0.5 ? 'yes' : 'no';
  },

  marketLeansYes: (theme: ThemeModel): boolean => ForecastsDeckHelpers.marketLeanAnswer(theme) === 'yes',

  isWithMarket: (theme: ThemeModel, answer: ForecastAnswer): boolean =>
    ForecastsDeckHelpers.marketLeanAnswer(theme) === answer,

  /** Ignores answers to questions that no market trades. */
  allAnsweredThemesWithMarket(themes: readonly ThemeModel[], answers: ForecastAnswers): boolean {
    const compared = themes.filter((theme) => answers.has(theme.id) && ForecastsDeckHelpers.hasMarketData(theme));
    return (
      compared.length > 0 &&
      compared.every((theme) => ForecastsDeckHelpers.marketLeanAnswer(theme) === answers.get(theme.id))
    );
  },

  marketYesPercent: (theme: ThemeModel): number =>
    Math.round((ForecastsDeckHelpers.marketYesProbability(theme) ?? 0) * 100),

  marketNoPercent: (theme: ThemeModel): number =>
    ForecastsDeckHelpers.hasMarketData(theme) ? 100 - ForecastsDeckHelpers.marketYesPercent(theme) : 0,

  /** The groups that rise or fall if the answer is right. */
  groupsForAnswer: ({ impact }: ThemeModel, answer: ForecastAnswer): readonly ThemeGroupModel[] =>
    impact?.[answer]?.groups ?? [],

  /** The groups that rise or fall with either answer. */
  impactSectorLabels(theme: ThemeModel): readonly string[] {
    const groups = (['yes', 'no'] as const).flatMap((answer) => ForecastsDeckHelpers.groupsForAnswer(theme, answer));
    return [...new Set(groups.map(({ shortName }) => shortName).filter(Boolean))];
  },

  marketVolume: ({ market }: ThemeModel): number | null => market?.volume ?? market?.sources[0]?.volume ?? null,

  /** "$2.5B". Empty where the volume is 0 or unknown. */
  formatVolume(volume: number | null): string {
    if (volume === null || volume <= 0) return '';
    if (volume >= 1e9) return `$${(volume / 1e9).toFixed(1)}B`;
    if (volume >= 1e6) return `$${(volume / 1e6).toFixed(1)}M`;
    return volume >= 1e3 ? `$${(volume / 1e3).toFixed(1)}K` : `$${volume.toFixed(0)}`;
  },

  primarySourceName: ({ market }: ThemeModel): string | null => market?.sources[0]?.name ?? null,

  /** A group has the same colour everywhere, unless the one before it has that colour. */
  sectorDotColors(groups: readonly (ThemeGroupModel | BuildGroupModel)[]): readonly string[] {
    let before = -1;
    return groups.map(({ classificationCode, shortName }) => {
      const own = Math.abs(hashOf(`${classificationCode}:${shortName}`)) % sectorPalette.length;
      before = own === before ? (own + 1) % sectorPalette.length : own;
      return sectorPalette[before] as string;
    });
  },

  normalizePickSide: (side: string): 'long' | 'short' =>
    ['buy', 'long'].includes(side.toLowerCase()) ? 'long' : 'short',

  /** Leaves out the picks of removed groups, and of groups within them, whose codes begin with the same digits. */
  filteredBuildPicks: (build: Build, excludedCodes: Codes): readonly BuildPickModel[] =>
    (build?.picks ?? []).filter(
      ({ classificationCode }) => !excludedCodes.some((code) => classificationCode.startsWith(code)),
    ),

  visibleBuildGroups: (build: Build, excludedCodes: Codes): readonly BuildGroupModel[] =>
    (build?.groups ?? []).filter(({ classificationCode }) => !excludedCodes.includes(classificationCode)),

  isUp: ({ dir }: ThemeGroupModel | BuildGroupModel): boolean => Math.trunc(dir) >= 0,

  /** "P/E 15.3 · +12,3% г.", as far as it is known. */
  pickFactsLine({ facts: { pe, return1y } }: BuildPickModel): string {
    const gain = return1y !== 0 && `${ForecastsDeckHelpers.formatSignedPercent(return1y)} г.`;
    return [pe > 0 && `P/E ${pe.toFixed(1)}`, gain].filter(Boolean).join(' · ');
  },

  formatSignedPercent(value: number, { showPlus = true } = {}): string {
    const sign = value < 0 ? '-' : showPlus ? '+' : '';
    return `${sign}${Math.abs(value).toFixed(1).replace('.', ',')}%`;
  },

  /** The provider tells it as a fraction or as a percentage. */
  pickMatchPercent: ({ match }: BuildPickModel): number => within(Math.round(match > 1 ? match : match * 100), 100),

  /** A logo is a path on the provider's site, a whole address, or the picture itself. */
  resolveKestorLogoUrl(logo: string): string {
    if (logo === '' || logo.startsWith('http') || logo.startsWith('data:')) return logo;
    return new URL(settings().kestorUrl).origin + logo;
  },

  buildPortfolioChartData({
    portfolio,
    benchmark,
  }: PortfolioPerformanceResponseModel): ForecastsPortfolioChartData | null {
    if (portfolio.length === 0) return null;
    const portfolioSpots = portfolio.map((gain) => gain + 100);
    const benchmarkSpots = portfolio.map((_, index) => {
      const gain = benchmark.series[index] ?? null;
      return gain === null ? null : gain + 100;
    });
    const drawn = [...portfolioSpots, ...benchmarkSpots.filter((spot) => spot !== null)];
    return { portfolioSpots, benchmarkSpots, minY: Math.min(...drawn) - 4, maxY: Math.max(...drawn) + 4 };
  },
};
