import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { KestorApiService } from '~/trading_app/core/network/api_services/kestor_api_service';
import { PortfolioBuildResponseModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { type ForecastAnswer, ForecastsDeckHelpers } from './forecasts_deck_helpers';
import { ForecastsState } from './forecasts_state';

const { allAnsweredThemesWithMarket, filteredBuildPicks, normalizePickSide } = ForecastsDeckHelpers;

const MOST_PICKS = 10;
/** The next page is loaded when so many themes are left, counting the current one. */
const AHEAD = 2;

/** Leads the client from questions about the future to a portfolio that gains if they are right. */
export class ForecastsCubit extends SessionCubit<ForecastsState> {
  private readonly api = sl(KestorApiService);
  private readonly storage = sl(CoreAppStorage);
  /** The language of the loaded themes. */
  private languageCode: string | null = null;
  /** No answer has come for the picks that are selected now: `performanceResult` may belong to others. */
  private lacksPerformance = false;

  constructor() {
    super(new ForecastsState());
    // A stored portfolio that cannot be read any more counts as none.
    void this.launch(this.storage.getVelkorForecastsLastBuild(), {
      resultData: (stored) => stored && this.change({ lastBuildResult: PortfolioBuildResponseModel.fromJson(stored) }),
    });
  }

  reloadForLocale(languageCode: string): void {
    if (languageCode === this.languageCode && this.state.themes.length > 0) return;
    this.languageCode = languageCode;
    this.startOver();
  }

  /** Without a cursor it loads the first page. */
  async loadThemes(cursor: string | null = null): Promise<void> {
    const isFirst = cursor === null;
    this.change({ error: '', isLoadingMoreThemes: !isFirst, ...(isFirst && { phase: 'loading' }) });
    await this.launch(this.api.getThemes(cursor), {
      load: 'themes',
      resultData: ({ items, nextCursor }) =>
        this.change({
          themes: isFirst ? items : [...this.state.themes, ...items],
          nextCursor: nextCursor || null,
          isLoadingMoreThemes: false,
          ...(isFirst && { phase: 'deck' }),
        }),
      errorData: (error) => this.change({ error, isLoadingMoreThemes: false, ...(isFirst && { phase: 'error' }) }),
    });
  }

  /** Loads what the page lacks, even if a request for it is under way: that may have died while the phone slept. */
  refresh(): void {
    const { phase } = this.state;
    if (phase === 'loading' || phase === 'error') void this.loadThemes();
    if (phase === 'results' && this.lacksPerformance) void this.loadPerformance();
  }

  setCurrentThemeIndex(index: number): void {
    const { visibleThemes, themes, nextCursor, isLoadingMoreThemes } = this.state;
    if (visibleThemes[index] === undefined) return;
    this.change({ currentThemeIndex: index });
    if (nextCursor !== null && !isLoadingMoreThemes && index >= themes.length - AHEAD) void this.loadThemes(nextCursor);
  }

  goNext(): void {
    if (this.state.canProceedNext) this.setCurrentThemeIndex(this.state.currentThemeIndex + 1);
  }

  skipCurrentTheme(): void {
    if (this.state.canGoNext) this.setCurrentThemeIndex(this.state.currentThemeIndex + 1);
  }

  goBack(): void {
    if (this.state.canGoBack) this.setCurrentThemeIndex(this.state.currentThemeIndex - 1);
  }

  answerTheme(themeId: string, answer: ForecastAnswer): void {
    this.change({ answers: new Map(this.state.answers).set(themeId, answer) });
  }

  /** Null shows all categories. */
  setCategoryFilter(categoryFilterKey: string | null): void {
    this.change({ categoryFilterKey, currentThemeIndex: 0 });
  }

  /** Requests the portfolio, which follows only from answers that disagree with the market. */
  async submitAnswers(): Promise<void> {
    await this.once('submit', async () => {
      const { canSubmit, answers, themes } = this.state;
      if (!canSubmit) return;
      if (allAnsweredThemesWithMarket(themes, answers)) {
        this.change({ showAllWithMarket: true });
        return;
      }
      this.change({ error: '' });
      const given = [...answers].map(([themeId, answer]) => ({ themeId, answer }));
      await this.launch(this.api.buildPortfolio({ answers: given, limit: MOST_PICKS }), {
        load: 'build',
        loading: (isSubmitting) => this.change({ isSubmitting }),
        resultData: (build) => this.showProfile(build),
        errorData: (error) => this.change({ error }),
      });
    });
  }

  dismissAllWithMarket(): void {
    this.change({ showAllWithMarket: false });
  }

  /** Begins with new themes and no answers. What is still on its way is stale: it belongs to the old ones. */
  startOver(): void {
    for (const name of ['themes', 'build', 'performance']) this.dropLoad(name);
    this.restart(new ForecastsState({ lastBuildResult: this.state.lastBuildResult }));
    void this.loadThemes();
  }

  /** Does nothing while a new portfolio is loading: that would replace this one when it comes. */
  openLastPortfolio(): void {
    const { lastBuildResult, isSubmitting } = this.state;
    if (lastBuildResult !== null && !isSubmitting) this.enterResults(lastBuildResult, []);
  }

  showProfileResults(): void {
    const { buildResult, excludedGroupCodes } = this.state;
    if (buildResult !== null) this.enterResults(buildResult, excludedGroupCodes);
  }

  removeProfileGroup(classificationCode: string): void {
    const { excludedGroupCodes: codes } = this.state;
    if (!codes.includes(classificationCode)) this.change({ excludedGroupCodes: [...codes, classificationCode] });
  }

  returnToDeckFromProfile(): void {
    this.change({ phase: 'deck', buildResult: null, excludedGroupCodes: [] });
  }

  returnFromResults(): void {
    this.dropLoad('performance');
    this.change({ performanceResult: null, isLoadingPerformance: false });
    if (this.state.resultsBackPhase === 'profile') this.change({ phase: 'profile' });
    else this.change({ phase: 'deck', buildResult: null, excludedGroupCodes: [], selectedPickSymbols: [] });
  }

  /** One pick always stays selected. */
  togglePickSelection(symbol: string): void {
    const { visiblePicks, selectedPickSymbols: selected } = this.state;
    if (!visiblePicks.some((pick) => pick.symbol === symbol)) return;
    const others = selected.filter((one) => one !== symbol);
    if (others.length === 0 && selected.length > 0) return;
    this.change({ selectedPickSymbols: others.length < selected.length ? others : [...others, symbol] });
    void this.loadPerformance();
  }

  clearError(): void {
    this.change({ error: '' });
  }

  private showProfile(build: PortfolioBuildResponseModel): void {
    const { themes, answers } = this.state;
    if (build.picks.length === 0 && allAnsweredThemesWithMarket(themes, answers)) {
      this.change({ showAllWithMarket: true });
      return;
    }
    // Stored for the next visit. A failure is ignored, since this visit does not need it.
    this.storage.setVelkorForecastsLastBuild(build.toJson()).catch(() => {});
    this.change({
      phase: 'profile',
      buildResult: build,
      lastBuildResult: build,
      showAllWithMarket: false,
      excludedGroupCodes: [],
    });
  }

  private enterResults(buildResult: PortfolioBuildResponseModel, excludedGroupCodes: readonly string[]): void {
    const picks = filteredBuildPicks(buildResult, excludedGroupCodes);
    this.change({
      phase: 'results',
      buildResult,
      excludedGroupCodes,
      selectedPickSymbols: picks.map(({ symbol }) => symbol),
      performanceResult: null,
      resultsBackPhase: this.state.phase === 'profile' ? 'profile' : 'deck',
    });
    void this.loadPerformance();
  }

  /** How the selected picks would have done. */
  private async loadPerformance(): Promise<void> {
    const positions = this.state.selectedPicks.map(({ symbol, side }) => ({ symbol, side: normalizePickSide(side) }));
    if (positions.length === 0) return;
    this.lacksPerformance = true;
    await this.launch(this.api.getPortfolioPerformance({ range: '1y', positions }), {
      load: 'performance',
      loading: (isLoadingPerformance) => this.change({ isLoadingPerformance }),
      resultData: (performanceResult) => {
        this.lacksPerformance = false;
        this.change({ performanceResult });
      },
      errorData: (error) => this.change({ error }),
    });
  }
}
