import { beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import type { JsonObject } from '~/platform/json';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { KestorApiService } from '~/trading_app/core/network/api_services/kestor_api_service';
import {
  PortfolioBuildResponseModel,
  PortfolioPerformanceResponseModel,
  ThemesResponseModel,
} from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { ForecastsCubit } from './forecasts_cubit';

let themes: HeldOperation<[cursor: string | null], ThemesResponseModel>;
let building: HeldOperation<[JsonObject], PortfolioBuildResponseModel>;
let performing: HeldOperation<[JsonObject], PortfolioPerformanceResponseModel>;
let stored: JsonObject | null;
let cubit: ForecastsCubit;

/** Markets give every question a chance of 70 %. */
function page(ids: readonly string[], nextCursor = ''): ThemesResponseModel {
  const items = ids.map((id) => {
    const category = { key: id.length > 1 ? 'long' : 'short', label: '' };
    return { id, category, question: '', availableAnswers: [], market: { probability: 0.7 } };
  });
  return ThemesResponseModel.fromJson({ asOf: '', items, nextCursor });
}

function build(...symbols: readonly string[]): PortfolioBuildResponseModel {
  const picks = symbols.map((symbol) => {
    const classificationCode = symbol === 'A' ? '4510' : '10';
    return { symbol, name: symbol, side: 'Sell', classificationCode, strength: '', facts: {} };
  });
  return PortfolioBuildResponseModel.fromJson({ asOf: '', pricesAsOf: '', groups: [], picks, skipped: [] });
}

function performance(...portfolio: readonly number[]): PortfolioPerformanceResponseModel {
  const benchmark = { key: '', name: '', returns: '', proxy: '' };
  return PortfolioPerformanceResponseModel.fromJson({ asOf: '', range: '', benchmark, summary: {}, portfolio });
}

const symbolsSent = () =>
  performing.given.map(([{ positions }]) => (positions as { symbol: string }[]).map(({ symbol }) => symbol).join(''));

async function disagree(): Promise<void> {
  cubit.answerTheme('2', 'no');
  void cubit.submitAnswers();
  await building.end(-1, build('A', 'B', 'C'));
}

beforeEach(async () => {
  await CoreL10n.load('en');
  themes = new HeldOperation();
  building = new HeldOperation();
  performing = new HeldOperation();
  stored = null;
  locator.standIn(KestorApiService, {
    getThemes: themes.execute,
    buildPortfolio: building.execute,
    getPortfolioPerformance: performing.execute,
  });
  locator.standIn(CoreAppStorage, {
    getVelkorForecastsLastBuild: async () => stored,
    async setVelkorForecastsLastBuild(json: JsonObject) {
      stored = json;
    },
  });
  cubit = new ForecastsCubit();
  cubit.reloadForLocale('en');
  await themes.end(0, page(['2', '1', 'b', 'cc'], 'next'));
});

it('loads further questions near the end, once, and does not go back to them when they come', async () => {
  cubit.setCurrentThemeIndex(1);
  cubit.setCurrentThemeIndex(4);
  expect([themes.given, cubit.state.currentThemeIndex]).toEqual([[[null]], 1]);
  cubit.setCurrentThemeIndex(2);
  cubit.skipCurrentTheme();
  expect(themes.given).toEqual([[null], ['next']]);
  await disagree();
  await themes.end(1, page(['d']));
  expect(cubit.state).toMatchObject({ phase: 'profile', nextCursor: null, isLoadingMoreThemes: false });
  expect(cubit.state.themes).toHaveLength(5);
});

it('goes on to the next question only after an answer, unless the client skips', () => {
  cubit.goNext();
  expect(cubit.state.currentThemeIndex).toBe(0);
  cubit.answerTheme('2', 'yes');
  cubit.goNext();
  expect([cubit.state.currentThemeIndex, cubit.state.canGoBack, cubit.state.canProceedNext]).toEqual([1, true, false]);
  cubit.setCategoryFilter('long');
  expect([cubit.state.currentThemeIndex, cubit.state.canGoNext]).toEqual([0, false]);
});

it('makes a portfolio only of disagreements, and sends the answers in their order', async () => {
  cubit.answerTheme('2', 'yes');
  await cubit.submitAnswers();
  expect([cubit.state.showAllWithMarket, building.given]).toEqual([true, []]);
  cubit.dismissAllWithMarket();
  cubit.answerTheme('1', 'no');
  cubit.answerTheme('2', 'no');
  void cubit.submitAnswers();
  void cubit.submitAnswers();
  const answers = [
    { themeId: '2', answer: 'no' },
    { themeId: '1', answer: 'no' },
  ];
  expect(building.given).toEqual([[{ answers, limit: 10 }]]);
  await building.end(0, new Error('offline'));
  expect(cubit.state).toMatchObject({ phase: 'deck', isSubmitting: false, error: CoreL10n.current.unknownError });
});

it('ignores answers to requests of an earlier deck', async () => {
  cubit.setCurrentThemeIndex(3);
  cubit.answerTheme('2', 'no');
  void cubit.submitAnswers();
  cubit.reloadForLocale('en');
  expect(cubit.state.phase).toBe('deck');
  cubit.reloadForLocale('hy');
  await themes.end(1, page(['old']));
  await building.end(0, build('A'));
  expect(cubit.state).toMatchObject({ phase: 'loading', themes: [], isSubmitting: false });
  await themes.end(2, page(['new']));
  expect([cubit.state.phase, cubit.state.themes.map(({ id }) => id)]).toEqual(['deck', ['new']]);
  await disagree();
  expect(cubit.state.phase).toBe('profile');
});

it('shows how the latest selection would have done, and keeps one share selected', async () => {
  await disagree();
  cubit.removeProfileGroup('45');
  cubit.showProfileResults();
  cubit.togglePickSelection('A');
  cubit.togglePickSelection('B');
  cubit.togglePickSelection('C');
  expect([symbolsSent(), cubit.state.selectedPickSymbols]).toEqual([['BC', 'C'], ['C']]);
  expect(performing.given[0]).toMatchObject([{ range: '1y', positions: [{ side: 'short' }, {}] }]);
  await performing.end(1, performance(2));
  await performing.end(0, performance(1));
  expect([cubit.state.performanceResult?.portfolio, cubit.state.isLoadingPerformance]).toEqual([[2], false]);
  cubit.returnFromResults();
  expect(cubit.state).toMatchObject({ phase: 'profile', excludedGroupCodes: ['45'], performanceResult: null });
});

it('brings the last portfolio back on another visit, and returns from it to the questions', async () => {
  await disagree();
  cubit = new ForecastsCubit();
  cubit.reloadForLocale('en');
  await themes.end(-1, page(['2']));
  expect(cubit.state.hasLastPortfolio).toBe(true);
  cubit.answerTheme('2', 'no');
  void cubit.submitAnswers();
  cubit.openLastPortfolio();
  expect(cubit.state.phase).toBe('deck');
  await building.end(-1, new Error('offline'));
  cubit.clearError();
  cubit.openLastPortfolio();
  expect([cubit.state.phase, symbolsSent()]).toEqual(['results', ['ABC']]);
  cubit.returnFromResults();
  await performing.end(0, new Error('offline'));
  expect(cubit.state).toMatchObject({ phase: 'deck', buildResult: null, error: '', isLoadingPerformance: false });

  stored = { picks: 'none' };
  cubit = new ForecastsCubit();
  await settle();
  expect(cubit.state.lastBuildResult).toBeNull();
});

it('loads what is missing after a return: the questions, or the chart of the results', async () => {
  cubit.startOver();
  cubit.refresh();
  await themes.end(1, new Error('offline'));
  expect(cubit.state.phase).toBe('loading');
  await themes.end(2, page(['1', '2']));
  await disagree();
  cubit.showProfileResults();
  await performing.end(0, new Error('offline'));
  for (const _ of [1, 2]) {
    cubit.refresh();
    await performing.end(-1, performance(1));
  }
  expect([themes.given.length, performing.given.length]).toEqual([3, 2]);
  cubit.togglePickSelection('A');
  await performing.end(-1, new Error('offline'));
  cubit.refresh();
  expect(performing.given.length).toBe(4);
});
