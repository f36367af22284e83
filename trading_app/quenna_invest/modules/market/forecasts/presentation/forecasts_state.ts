import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import type {
  BuildPickModel,
  PortfolioBuildResponseModel,
  PortfolioPerformanceResponseModel,
  ThemeCategoryModel,
  ThemeModel,
} from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { type ForecastAnswers, ForecastsDeckHelpers, type ForecastsPortfolioChartData } from './forecasts_deck_helpers';

export type ForecastsPhase = 'loading' | 'deck' | 'profile' | 'results' | 'error';

export class ForecastsState extends record('ForecastsState', {
  phase: value<ForecastsPhase>('loading'),
  themes: value<readonly ThemeModel[]>([]),
  answers: value<ForecastAnswers>(new Map()),
  /** Among the visible themes. */
  currentThemeIndex: value(0),
  /** For loading further themes; null where there are none. */
  nextCursor: value<string | null>(null),
  /** The portfolio that is shown. */
  buildResult: value<PortfolioBuildResponseModel | null>(null),
  error: value(''),
  isSubmitting: value(false),
  isLoadingMoreThemes: value(false),
  categoryFilterKey: value<string | null>(null),
  /** The newest portfolio, kept on the phone too. */
  lastBuildResult: value<PortfolioBuildResponseModel | null>(null),
  /** Of the groups that the client took out of their forecast. */
  excludedGroupCodes: value<readonly string[]>([]),
  /** All answers agree with the market, so that no portfolio follows from them. */
  showAllWithMarket: value(false),
  performanceResult: value<PortfolioPerformanceResponseModel | null>(null),
  isLoadingPerformance: value(false),
  selectedPickSymbols: value<readonly string[]>([]),
  /** Where the client came to the results from. */
  resultsBackPhase: value<'profile' | 'deck'>('deck'),
}) {
  get visibleThemes(): readonly ThemeModel[] {
    const { themes, categoryFilterKey: key } = this;
    return key === null ? themes : themes.filter(({ category }) => category.key === key);
  }

  get categories(): readonly ThemeCategoryModel[] {
    const categories = new Map<string, ThemeCategoryModel>();
    for (const { category } of this.themes) if (!categories.has(category.key)) categories.set(category.key, category);
    return [...categories.values()];
  }

  get canSubmit(): boolean {
    return this.answers.size > 0;
  }

  get hasLastPortfolio(): boolean {
    return this.lastBuildResult !== null && this.lastBuildResult.picks.length > 0;
  }

  get canGoBack(): boolean {
    return this.currentThemeIndex >= 1;
  }

  get canGoNext(): boolean {
    return this.currentThemeIndex < this.visibleThemes.length - 1;
  }

  get canProceedNext(): boolean {
    const current = this.visibleThemes[this.currentThemeIndex];
    return this.canGoNext && current !== undefined && this.answers.has(current.id);
  }

  get visiblePicks(): readonly BuildPickModel[] {
    return ForecastsDeckHelpers.filteredBuildPicks(this.buildResult, this.excludedGroupCodes);
  }

  get performanceChart(): ForecastsPortfolioChartData | null {
    return this.performanceResult && ForecastsDeckHelpers.buildPortfolioChartData(this.performanceResult);
  }

  get selectedPicks(): readonly BuildPickModel[] {
    return this.visiblePicks.filter(({ symbol }) => this.selectedPickSymbols.includes(symbol));
  }
}
