import { CoreL10n } from '~/core/generated/l10n';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl } from '~/platform/locator';
import { type RouteEntry, type RouteValue, routeTo } from '~/platform/router/route';
import { SendOtpParams, VerifyOtpParams } from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import { SmsConfirmation } from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { LaunchAppBloc } from '~/trading_app/modules/launch_application/presentation/launch_app_bloc';
import { SymbolProcessBloc } from '~/trading_app/modules/market/presentation/symbol_process/symbol_process_bloc';
import { OperationTestingModel } from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';
import { TestingCategoryModel } from '~/trading_app/modules/profile/data/models/testing_category/testing_category_model';
import { InvestProfileBloc } from '~/trading_app/modules/profile/presentation/invest_profile/invest_profile_bloc';
import { QuizBloc } from '~/trading_app/modules/profile/presentation/testing/quiz_bloc';
import { QuestionAnswerModel } from '~/trading_app/modules/support/data/models/question_answer_model/question_answer_model';
import { AppRouter } from '~/trading_app/navigation/app_router';
import * as routes from '~/trading_app/navigation/routes';
import { VelkorSymbolProcessCubit } from '~/trading_app/quenna_invest/modules/market/buy_sell/cubit/velkor_symbol_process_cubit';
import {
  BuildFactsModel,
  BuildPickModel,
} from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';

type Routes = Omit<typeof routes, 'allRoutes'>;
type Args<Name extends keyof Routes> = Parameters<Routes[Name]>[0];
/** The arguments of every route that takes any. The check of types fails where a route is missing. */
type LeastArgs = { [Name in keyof Routes as [] extends Parameters<Routes[Name]> ? never : Name]: Args<Name> } & {
  [Name in keyof Routes]?: Args<Name>;
};

const SHARE = 'XNAS:QVTA';
const phone = '+37477123456';
const nothing = () => {};

/** In milliseconds. */
const LONGEST_LOAD = 10_000;

/** Ends after `LONGEST_LOAD` in any case. */
async function until(isReached: () => boolean): Promise<void> {
  const deadline = performance.now() + LONGEST_LOAD;
  while (!isReached() && performance.now() < deadline) await new Promise((resolve) => setTimeout(resolve, 20));
}

/** The fewest arguments with which each page opens. */
async function leastArgs(): Promise<LeastArgs> {
  const api = sl(MainApiService);
  const [accounts, [strategy], symbol, snapshot] = await Promise.all([
    api.getAccounts(),
    api.getAvailableStrategies({}),
    api.getSymbol(SHARE),
    api.getSnapshot(SHARE),
  ]);
  const [account] = accounts;
  if (account === undefined || strategy === undefined) throw new Error('The client has nothing to open pages with');
  const accountId = account.accountId ?? 0;
  const code = {
    confirmation: new SmsConfirmation(
      async () => '',
      async () => {},
    ),
    onConfirmed: nothing,
  };
  const documents = {
    signing: { docs: [], sendCode: async () => '', sign: async () => {} },
    title: 'Documents',
    description: '',
    codeRoute: routes.SignIisRoute,
    onConfirmed: nothing,
  };
  const operation = { args: { title: 'Operation', operationId: 1 } };
  const order = { accounts, symbol, snapshot, type: 'buy', accountId } as const;
  const composedOrder = new VelkorSymbolProcessCubit(order);
  // Without lots, the page waits for another total whenever the price moves.
  composedOrder.setAmountText('1');
  const testingCategory = new TestingCategoryModel({ id: 1, name: 'Test' });
  const investProfile = new InvestProfileBloc();
  await until(() => investProfile.state.questions.length > 0);
  for (const question of investProfile.state.questions) {
    for (const answer of question.answers?.slice(0, 1) ?? []) investProfile.answer(question, answer);
  }
  await investProfile.validate();
  const pick = new BuildPickModel({
    symbol: 'QVTA',
    name: 'Quvanta Systems',
    side: 'buy',
    classificationCode: 'tech',
    strength: 'strong',
    facts: new BuildFactsModel({}),
  });
  return {
    OnboardingRoute: { bloc: new LaunchAppBloc() },
    OtpRoute: {
      resendOtpParams: new SendOtpParams({ phone, reset: false }),
      verifyOtpParams: (otp) => new VerifyOtpParams({ phone, code: otp }),
      onVerify: () => true,
      onVerified: nothing,
    },
    CreatePasswordRoute: { phone, otpCode: '' },
    EnterPasswordRoute: { phone, otpCode: '' },
    RegisterBankClientRoute: { phone, password: '', otpCode: '' },
    PinCodeRoute: { pinCodeType: 'enter' },
    AllowBiometricsRoute: { biometricType: 'fingerprint' },
    BrisolLoginRoute: { connectionType: 'create' },
    ResultRoute: { title: 'Result' },
    SignRoute: operation,
    SignOtpRoute: operation,
    SupportQuestionsRoute: { title: 'Questions', type: 'general' },
    PortfolioAnalyseRoute: { accountId: String(accountId) },
    VelkorAccountDetailsRoute: { accountId },
    TransactionsRoute: { accountId },
    OperationsRoute: { agreement: account.agreement ?? '' },
    TopUpByRequisitesRoute: { account },
    VelkorTopUpWrapperRoute: { accounts },
    QuennaInvestWithdrawalRoute: { accounts, selectedAccount: account },
    QuennaInvestWithdrawalOtpRoute: code,
    QuennaInvestTransferRoute: { accounts, selectedAccount: account },
    ConversionRoute: { accounts },
    ConversionOtpRoute: code,
    StrategyDetailRoute: { strategy },
    StrategySelectAccountRoute: { strategy },
    VelkorStrategyConnectFlowRoute: { strategy, account },
    VelkorStrategyDocsSignRoute: documents,
    VelkorStrategyOtpRoute: code,
    VelkorStrategyDisconnectDocsSignRoute: documents,
    VelkorStrategyDisconnectOtpRoute: code,
    VelkorMarginalConnectFlowRoute: { account },
    VelkorMarginalDocsSignRoute: documents,
    VelkorMarginalOtpRoute: code,
    VelkorSymbolProcessRoute: order,
    VelkorSymbolConfirmRoute: { cubit: composedOrder, onOver: nothing },
    VelkorAssetDetailsRoute: { symbolId: SHARE },
    PriceAlertHistoryRoute: { symbolId: SHARE, decimals: 2, currency: 'USD', type: null },
    ActivePriceAlertsRoute: {
      symbolId: SHARE,
      title: 'Quvanta Systems',
      decimals: 2,
      currency: 'USD',
      type: null,
    },
    SymbolRoute: { symbol },
    SymbolProcessRoute: order,
    SymbolConfirmRoute: { title: 'Order', bloc: new SymbolProcessBloc(order) },
    ForecastResearchRoute: { pick },
    ForecastsBasketRoute: { picks: [pick] },
    CreateAccountConfirmationRoute: { operationId: 1, operation: new OperationTestingModel({ name: 'Operation' }) },
    SignIisRoute: code,
    OpenAccountPasswordOtpRoute: code,
    OpenAccountEmailOtpRoute: code,
    OpenAccountEdoOtpRoute: code,
    OpenAccountDocumentOtpRoute: code,
    OpenAccountReviewOtpRoute: code,
    OpenAccountCreatedRoute: { login: '', password: '', env: 'dev', name: null },
    PrepareQuizRoute: { testingCategory, onSuccess: nothing },
    QuizRoute: { bloc: new QuizBloc(testingCategory), type: 'testing', onSuccess: nothing },
    InvestQuestionsRoute: { bloc: investProfile },
    InvestProfilePreviewRoute: { bloc: investProfile },
    VelkorInvestProfileOtpRoute: code,
    VelkorInvestProfileDocsRoute: documents,
    SupportDetailRoute: { questionAnswer: new QuestionAnswerModel({ question: 'Question', answer: 'Answer' }) },
  };
}

/** The elements that need a name for screen readers. The `section` is the page itself, which has the focus at first. */
const NAMED = 'a, button, input, textarea, [role="dialog"], [role="progressbar"], section:focus:has(button)';
const NAMES = '[aria-label]:not([aria-label=""]), [alt]:not([alt=""])';

/** Screen readers say nothing but "button" or "field" where there is no name. */
function hasName(element: Element): boolean {
  const { ariaLabel, title, labels } = element as HTMLInputElement;
  const texts = [ariaLabel, title, ...[...(labels ?? [])].map((label) => label.textContent)];
  if (texts.some((text) => text?.trim())) return true;
  // Links and buttons are also named by their content.
  return element.matches('a, button') && (element.textContent.trim() !== '' || element.querySelector(NAMES) !== null);
}

/** Opens a page in place of all others, and tells what is wrong with it once it has had time to load. */
async function problemOf(value: RouteValue): Promise<string | null> {
  const router = sl(AppRouter);
  await router.replaceAll([value], router.top);
  const pages = document.querySelector('[class*="_stack_"]') as HTMLElement;
  const text = () => pages.textContent.trim();
  const isLoaded = () => text() !== '' && pages.querySelector('[class*="_loader_"]') === null;
  // Pages in a frame are not the app's, and are not checked.
  await until(() => isLoaded() || pages.querySelector('iframe') !== null);
  if (pages.querySelector('iframe') !== null) return null;
  if (!isLoaded()) return `does not get beyond "${text()}"`;
  if (text().includes(CoreL10n.current.somethingWentWrong)) return text();
  const nameless = [...pages.querySelectorAll(NAMED)].find((element) => !hasName(element));
  return nameless === undefined ? null : `has no name for ${nameless.outerHTML}`;
}

/** Opens every page once. Answers with what is wrong, by the name of the page. */
export async function brokenPages(): Promise<Readonly<Record<string, string>>> {
  const args: Readonly<Record<string, object>> = await leastArgs();
  /** A page opens inside the one that has it among its children. */
  function opening(route: RouteEntry, inside: readonly RouteValue[] = []): RouteValue {
    const value = routeTo(route.page, inside, args[route.page.name]);
    const outer = routes.allRoutes.find(({ children }) => children?.includes(route));
    return outer === undefined || route.opensAlone ? value : opening(outer, [value]);
  }
  const broken: Record<string, string> = {};
  for (const route of routes.allRoutes) {
    // A page with `children` opens together with each of them.
    const problem = route.children === undefined ? await problemOf(opening(route)) : null;
    if (problem !== null) broken[route.page.name] = problem;
  }
  return broken;
}
