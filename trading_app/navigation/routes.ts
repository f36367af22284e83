import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { CountriesRoute } from '~/core/src/components/countries/countries_route';
import { route as declare, type RouteArgs, type RouteEntry } from '~/platform/router/route';
import { Outlet } from '~/platform/router/router_view';
import type { PinCodeType } from '~/trading_app/modules/authorization/presentation/pin_code/pin_code_state';
import type { VelkorSymbolProcessScreenProps } from '~/trading_app/quenna_invest/modules/market/buy_sell/ui/velkor_symbol_process_screen';

type NoArgs = Record<never, never>;

/** The route table. Each route that is declared here joins it. */
export const allRoutes: RouteEntry[] = [CountriesRoute];

const route: typeof declare = <Args extends RouteArgs, Result>(
  ...declaration: Parameters<typeof declare<Args, Result>>
) => {
  const declared = declare<Args, Result>(...declaration);
  allRoutes.push(declared);
  return declared;
};

/** For routes that open without signing in. */
const forAll = { guards: [] };

// Start and signing in

export const LaunchAppRoute = route(
  'LaunchAppRoute',
  async () => (await import('~/trading_app/modules/launch_application/presentation/launch_app_screen')).LaunchAppScreen,
  { ...forAll, path: '/launch' },
);
export const OnboardingRoute = route(
  'OnboardingRoute',
  async () => (await import('~/trading_app/modules/onboarding/presentation/onboarding_screen')).OnboardingScreen,
  forAll,
);
export const LoginRoute = route(
  'LoginRoute',
  async () => (await import('~/trading_app/modules/authorization/presentation/login/login_screen')).LoginScreen,
  forAll,
);
export const OtpRoute = route(
  'OtpRoute',
  async () => (await import('~/trading_app/modules/authorization/presentation/otp/otp_screen')).OtpScreen,
  forAll,
);
export const CreatePasswordRoute = route(
  'CreatePasswordRoute',
  async () =>
    (await import('~/trading_app/modules/authorization/presentation/create_password/create_password_screen'))
      .CreatePasswordScreen,
  forAll,
);
export const EnterPasswordRoute = route(
  'EnterPasswordRoute',
  async () =>
    (await import('~/trading_app/modules/authorization/presentation/enter_password/enter_password_screen'))
      .EnterPasswordScreen,
  forAll,
);
export const RegisterBankClientRoute = route(
  'RegisterBankClientRoute',
  async () =>
    (await import('~/trading_app/modules/authorization/presentation/register_bank_client/register_bank_client_screen'))
      .RegisterBankClientScreen,
  forAll,
);
/**
 * Opens only while a client opens an account, if their login needs another password. "Forgot password?" leads to a
 * page on the web instead.
 */
export const PasswordRecoveryRoute = route(
  'PasswordRecoveryRoute',
  async () =>
    (await import('~/trading_app/modules/authorization/presentation/password_recovery/password_recovery_screen'))
      .PasswordRecoveryScreen,
  forAll,
);
export const PinCodeRoute = route<{ pinCodeType: PinCodeType }, boolean>(
  'PinCodeRoute',
  async () => (await import('~/trading_app/modules/authorization/presentation/pin_code/pin_code_screen')).PinCodeScreen,
  { ...forAll, staysOnTop: true },
);
export const AllowBiometricsRoute = route(
  'AllowBiometricsRoute',
  async () =>
    (await import('~/trading_app/modules/authorization/presentation/allow_biometrics/allow_biometrics_screen'))
      .AllowBiometricsScreen,
  forAll,
);
export const QuennaInvestAuthRoute = route(
  'QuennaInvestAuthRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/auth/presentation/quenna_invest_auth_screen'))
      .QuennaInvestAuthScreen,
  { ...forAll, path: '/velkor-auth' },
);

// What flows share

/** Takes the SMS code by which the client confirms something. */
const confirmationScreen = async () =>
  (await import('~/trading_app/modules/common/presentation/confirmation/confirmation_screen')).ConfirmationScreen;

/** Shows the documents that the client signs with such a code. */
const docsSigningScreen = async () =>
  (await import('~/trading_app/modules/common/presentation/signing/docs_signing_screen')).DocsSigningScreen;

export const ResultRoute = route(
  'ResultRoute',
  async () => (await import('~/trading_app/modules/common/presentation/result_screen')).ResultScreen,
  { ...forAll, path: '/result' },
);
export const SignRoute = route(
  'SignRoute',
  async () => (await import('~/trading_app/modules/common/presentation/operation/sign_screen')).SignScreen,
);
export const SignOtpRoute = route(
  'SignOtpRoute',
  async () => (await import('~/trading_app/modules/common/presentation/operation/sign_otp_screen')).SignOtpScreen,
);

// The bottom navigation and its tabs

export const VelkorHomeRoute = route(
  'VelkorHomeRoute',
  async () => (await import('~/trading_app/quenna_invest/modules/home/ui/velkor_home_screen')).VelkorHomeScreen,
);
export const VelkorStrategiesRoute = route(
  'VelkorStrategiesRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/home/ui/strategies/velkor_strategies_screen'))
      .VelkorStrategiesScreen,
);
export const VelkorMarketMainRoute = route(
  'VelkorMarketMainRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/main/velkor_market_main_screen')).VelkorMarketMainScreen,
);
export const SupportRoute = route(
  'SupportRoute',
  async () => (await import('~/trading_app/modules/support/presentation/ui/support_screen')).SupportScreen,
);
export const SupportQuestionsRoute = route(
  'SupportQuestionsRoute',
  async () =>
    (await import('~/trading_app/modules/support/presentation/ui/support_questions_page')).SupportQuestionsScreen,
);
export const SupportNavigatorRoute = route('SupportNavigatorRoute', async () => Outlet, {
  children: [SupportRoute, SupportQuestionsRoute],
});
export const ProfileRoute = route(
  'ProfileRoute',
  async () => (await import('~/trading_app/modules/profile/presentation/profile/profile_screen')).ProfileScreen,
);
export const ProfileNavigationRoute = route('ProfileNavigationRoute', async () => Outlet, { children: [ProfileRoute] });
export const NavBarRoute = route(
  'NavBarRoute',
  async () => (await import('~/trading_app/modules/common/presentation/nav_bar/nav_bar_screen')).NavBarScreen,
  {
    children: [
      VelkorHomeRoute,
      VelkorStrategiesRoute,
      VelkorMarketMainRoute,
      SupportNavigatorRoute,
      ProfileNavigationRoute,
    ],
    tabs: () => [VelkorHomeRoute(), VelkorStrategiesRoute(), VelkorMarketMainRoute(), SupportRoute(), ProfileRoute()],
  },
);

// Accounts

export const PortfolioAnalyseRoute = route(
  'PortfolioAnalyseRoute',
  async () =>
    (await import('~/trading_app/modules/home/presentation/portfolio_analyse/portfolio_analyse_screen'))
      .PortfolioAnalyseScreen,
);
export const VelkorAccountDetailsRoute = route(
  'VelkorAccountDetailsRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/home/ui/account_details/velkor_account_details_screen'))
      .VelkorAccountDetailsScreen,
);
export const NotificationsRoute = route(
  'NotificationsRoute',
  async () =>
    (await import('~/trading_app/modules/home/presentation/notifications/notifications_screen')).NotificationsScreen,
);
export const TransactionsRoute = route(
  'TransactionsRoute',
  async () =>
    (await import('~/trading_app/modules/home/presentation/transactions/transactions_screen')).TransactionsScreen,
);
export const OrdersRoute = route(
  'OrdersRoute',
  async () => (await import('~/trading_app/modules/home/presentation/orders/orders_screen')).OrdersScreen,
);

// Money

export const VelkorTopUpRoute = route(
  'VelkorTopUpRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/top_up/presentation/screens/velkor_top_up_screen'))
      .VelkorTopUpScreen,
  { initial: true },
);
export const VelkorTopUpRequisitesRoute = route(
  'VelkorTopUpRequisitesRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/top_up/presentation/screens/velkor_top_up_requisites_screen'))
      .VelkorTopUpRequisitesScreen,
);
export const VelkorTopUpWrapperRoute = route(
  'VelkorTopUpWrapperRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/top_up/presentation/screens/velkor_top_up_wrapper'))
      .VelkorTopUpWrapperScreen,
  { children: [VelkorTopUpRoute, VelkorTopUpRequisitesRoute] },
);
export const QuennaInvestWithdrawalRoute = route(
  'QuennaInvestWithdrawalRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/withdrawal/presentation/ui/withdrawal_screen'))
      .QuennaInvestWithdrawalScreen,
);
export const QuennaInvestWithdrawalOtpRoute = route('QuennaInvestWithdrawalOtpRoute', confirmationScreen);
export const QuennaInvestTransferRoute = route(
  'QuennaInvestTransferRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/transfer/presentation/ui/quenna_invest_transfer_screen'))
      .QuennaInvestTransferScreen,
);
export const ConversionRoute = route(
  'ConversionRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/convert/presentation/ui/conversion_screen')).ConversionScreen,
);
export const ConversionOtpRoute = route('ConversionOtpRoute', confirmationScreen);

// Strategies

export const AdvicesRoute = route(
  'AdvicesRoute',
  async () => (await import('~/trading_app/modules/strategy/presentation/advices/advices_screen')).AdvicesScreen,
);
export const StrategyDetailRoute = route(
  'StrategyDetailRoute',
  async () =>
    (await import('~/trading_app/modules/strategy/presentation/strategy_detail/strategy_detail_screen'))
      .StrategyDetailScreen,
);
export const StrategySelectAccountRoute = route(
  'StrategySelectAccountRoute',
  async () =>
    (await import('~/trading_app/modules/strategy/presentation/strategy_connect/strategy_select_account_screen'))
      .StrategySelectAccountScreen,
);
export const VelkorStrategyConnectRoute = route(
  'VelkorStrategyConnectRoute',
  async () =>
    (await import('~/trading_app/modules/strategy/presentation/strategy_connect/velkor_strategy_connect_screen'))
      .VelkorStrategyConnectScreen,
  { initial: true },
);
export const VelkorStrategyDocsSignRoute = route('VelkorStrategyDocsSignRoute', docsSigningScreen, {
  opensAlone: true,
});
export const VelkorStrategyOtpRoute = route('VelkorStrategyOtpRoute', confirmationScreen, { opensAlone: true });
export const VelkorStrategyConnectFlowRoute = route(
  'VelkorStrategyConnectFlowRoute',
  async () =>
    (await import('~/trading_app/modules/strategy/presentation/strategy_connect/velkor_strategy_connect_flow_screen'))
      .VelkorStrategyConnectFlowScreen,
  { children: [VelkorStrategyConnectRoute, VelkorStrategyDocsSignRoute, VelkorStrategyOtpRoute] },
);
export const VelkorStrategyDisconnectDocsSignRoute = route('VelkorStrategyDisconnectDocsSignRoute', docsSigningScreen, {
  initial: true,
});
export const VelkorStrategyDisconnectOtpRoute = route('VelkorStrategyDisconnectOtpRoute', confirmationScreen);
/** Only holds its pages together. */
export const VelkorStrategyDisconnectFlowRoute = route('VelkorStrategyDisconnectFlowRoute', async () => Outlet, {
  children: [VelkorStrategyDisconnectDocsSignRoute, VelkorStrategyDisconnectOtpRoute],
});
export const VelkorMarginalConnectRoute = route(
  'VelkorMarginalConnectRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/strategy/presentation/velkor_marginal_connect_screen'))
      .VelkorMarginalConnectScreen,
  { initial: true },
);
export const VelkorMarginalDocsSignRoute = route('VelkorMarginalDocsSignRoute', docsSigningScreen);
export const VelkorMarginalOtpRoute = route('VelkorMarginalOtpRoute', confirmationScreen);
/** Popped with true once the account has margin trading. */
export const VelkorMarginalConnectFlowRoute = route<{ account: AccountModel }, boolean>(
  'VelkorMarginalConnectFlowRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/strategy/presentation/velkor_marginal_connect_flow_screen'))
      .VelkorMarginalConnectFlowScreen,
  { children: [VelkorMarginalConnectRoute, VelkorMarginalDocsSignRoute, VelkorMarginalOtpRoute] },
);

// Market

export const VelkorMarketLeadersRoute = route(
  'VelkorMarketLeadersRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/leaders/velkor_market_leaders_screen'))
      .VelkorMarketLeadersScreen,
);
export const VelkorFavoritesRoute = route(
  'VelkorFavoritesRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/favorites/velkor_favorites_screen'))
      .VelkorFavoritesScreen,
);
export const VelkorAssetsListRoute = route(
  'VelkorAssetsListRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/search/velkor_assets_list_screen'))
      .VelkorAssetsListScreen,
);
export const VelkorInvestIdeasRoute = route(
  'VelkorInvestIdeasRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/invest_ideas/velkor_invest_ideas_screen'))
      .VelkorInvestIdeasScreen,
);
export const VelkorAssetDetailsRoute = route(
  'VelkorAssetDetailsRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/asset_details/ui/velkor_asset_details_screen'))
      .VelkorAssetDetailsScreen,
);
/** Popped with whether the account can trade with borrowed money now. */
export const VelkorSymbolProcessRoute = route<VelkorSymbolProcessScreenProps, boolean>(
  'VelkorSymbolProcessRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/buy_sell/ui/velkor_symbol_process_screen'))
      .VelkorSymbolProcessScreen,
);
export const VelkorSymbolConfirmRoute = route(
  'VelkorSymbolConfirmRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/buy_sell/ui/velkor_symbol_confirm_screen'))
      .VelkorSymbolConfirmScreen,
);
export const PriceAlertHistoryRoute = route(
  'PriceAlertHistoryRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/price_alerts/price_alert_history_screen'))
      .PriceAlertHistoryScreen,
);
export const ActivePriceAlertsRoute = route(
  'ActivePriceAlertsRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/price_alerts/active_price_alerts_screen'))
      .ActivePriceAlertsScreen,
);
export const ForecastsRoute = route(
  'ForecastsRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/forecasts/presentation/forecasts_screen'))
      .ForecastsScreen,
);
export const ForecastResearchRoute = route(
  'ForecastResearchRoute',
  async () =>
    (
      await import(
        '~/trading_app/quenna_invest/modules/market/forecasts/presentation/research/forecast_research_screen'
      )
    ).ForecastResearchScreen,
);
export const ForecastsBasketRoute = route(
  'ForecastsBasketRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/market/forecasts/presentation/basket/forecasts_basket_screen'))
      .ForecastsBasketScreen,
);

// Opening accounts

export const VelkorOpenAccountFlowRoute = route(
  'VelkorOpenAccountFlowRoute',
  async () =>
    (
      await import(
        '~/trading_app/quenna_invest/modules/create_account_new/presentation/ui/velkor_open_account_flow_screen'
      )
    ).VelkorOpenAccountFlowScreen,
  { initial: true },
);
/** Popped with whether the client wants to top up the account that they have now. */
export const VelkorOpenAccountRoute = route<NoArgs, boolean>(
  'VelkorOpenAccountRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/create_account_new/presentation/ui/velkor_open_account_screen'))
      .VelkorOpenAccountScreen,
  { ...forAll, children: [VelkorOpenAccountFlowRoute] },
);
export const CreateAdditionalAccountRoute = route(
  'CreateAdditionalAccountRoute',
  async () =>
    (
      await import(
        '~/trading_app/quenna_invest/modules/create_account/presentation/ui/create_additional_account_screen'
      )
    ).CreateAdditionalAccountScreen,
);

// Profile and support

export const ContactsRoute = route(
  'ContactsRoute',
  async () => (await import('~/trading_app/modules/profile/presentation/contacts/contacts_screen')).ContactsScreen,
);
export const AgreementRoute = route(
  'AgreementRoute',
  async () => (await import('~/trading_app/modules/profile/presentation/agreements/agreement_screen')).AgreementScreen,
);
export const QuennaInvestReportsRoute = route(
  'QuennaInvestReportsRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/reports/presentation/quenna_invest_reports_screen'))
      .QuennaInvestReportsScreen,
);
export const TestingRoute = route(
  'TestingRoute',
  async () => (await import('~/trading_app/modules/profile/presentation/testing/testing_screen')).TestingScreen,
);
export const PrepareQuizRoute = route(
  'PrepareQuizRoute',
  async () =>
    (await import('~/trading_app/modules/profile/presentation/testing/prepare_quiz_screen')).PrepareQuizScreen,
);
export const QuizRoute = route(
  'QuizRoute',
  async () => (await import('~/trading_app/modules/profile/presentation/testing/quiz_screen')).QuizScreen,
);
export const VelkorInvestProfileRoute = route(
  'VelkorInvestProfileRoute',
  async () =>
    (await import('~/trading_app/quenna_invest/modules/invest_profile/presentation/ui/velkor_invest_profile_screen'))
      .VelkorInvestProfileScreen,
);
export const VelkorInvestProfileQuestionsRoute = route(
  'VelkorInvestProfileQuestionsRoute',
  async () =>
    (
      await import(
        '~/trading_app/quenna_invest/modules/invest_profile/presentation/ui/velkor_invest_profile_questions_screen'
      )
    ).VelkorInvestProfileQuestionsScreen,
  { initial: true },
);
export const VelkorInvestProfileOtpRoute = route('VelkorInvestProfileOtpRoute', confirmationScreen);
export const VelkorInvestProfileDocsRoute = route('VelkorInvestProfileDocsRoute', docsSigningScreen);
export const VelkorInvestProfileWrapperRoute = route(
  'VelkorInvestProfileWrapperRoute',
  async () =>
    (
      await import(
        '~/trading_app/quenna_invest/modules/invest_profile/presentation/ui/velkor_invest_profile_wrapper_screen'
      )
    ).VelkorInvestProfileWrapperScreen,
  {
    children: [
      VelkorInvestProfileRoute,
      VelkorInvestProfileQuestionsRoute,
      VelkorInvestProfileOtpRoute,
      VelkorInvestProfileDocsRoute,
    ],
  },
);
export const SupportDetailRoute = route(
  'SupportDetailRoute',
  async () => (await import('~/trading_app/modules/support/presentation/ui/support_detail_screen')).SupportDetailScreen,
);
export const VelkorSupportRoute = route(
  'VelkorSupportRoute',
  async () =>
    (await import('~/trading_app/modules/support/presentation/chat/ui/support_chat_screen')).VelkorSupportScreen,
);

// Without a button in this edition. docs/architecture.md names what the client uses instead.

export const BrisolLoginRoute = route(
  'BrisolLoginRoute',
  async () =>
    (await import('~/trading_app/modules/authorization/presentation/brisol_login/brisol_login_screen'))
      .BrisolLoginScreen,
  forAll,
);
export const HomeRoute = route(
  'HomeRoute',
  async () => (await import('~/trading_app/modules/home/presentation/home/home_screen')).HomeScreen,
);
export const StrategyRoute = route(
  'StrategyRoute',
  async () => (await import('~/trading_app/modules/strategy/presentation/strategies/strategy_screen')).StrategyScreen,
);
export const MarketRoute = route(
  'MarketRoute',
  async () => (await import('~/trading_app/modules/market/presentation/market/market_screen')).MarketScreen,
);
export const MarketSearchRoute = route(
  'MarketSearchRoute',
  async () =>
    (await import('~/trading_app/modules/market/presentation/market/market_search_screen')).MarketSearchScreen,
);
export const SymbolRoute = route(
  'SymbolRoute',
  async () => (await import('~/trading_app/modules/market/presentation/symbol/symbol_screen')).SymbolScreen,
);
export const SymbolProcessRoute = route(
  'SymbolProcessRoute',
  async () =>
    (await import('~/trading_app/modules/market/presentation/symbol_process/symbol_process_screen'))
      .SymbolProcessScreen,
);
export const SymbolConfirmRoute = route(
  'SymbolConfirmRoute',
  async () =>
    (await import('~/trading_app/modules/market/presentation/symbol_process/symbol_confirm_screen'))
      .SymbolConfirmScreen,
);
export const OperationsRoute = route(
  'OperationsRoute',
  async () => (await import('~/trading_app/modules/home/presentation/operations/operations_screen')).OperationsScreen,
);
export const TopUpRoute = route(
  'TopUpRoute',
  async () => (await import('~/trading_app/modules/home/presentation/top_up/top_up_screen')).TopUpScreen,
);
export const TopUpByRequisitesRoute = route(
  'TopUpByRequisitesRoute',
  async () =>
    (await import('~/trading_app/modules/home/presentation/top_up/top_up_by_requisites_screen'))
      .TopUpByRequisitesScreen,
);
export const ReportsRoute = route(
  'ReportsRoute',
  async () => (await import('~/trading_app/modules/profile/presentation/reports/reports_screen')).ReportsScreen,
);
export const StrategyConnectRoute = route(
  'StrategyConnectRoute',
  async () =>
    (await import('~/trading_app/modules/strategy/presentation/strategy_connect/strategy_connect_screen'))
      .StrategyConnectScreen,
);
export const InvestProfileRoute = route(
  'InvestProfileRoute',
  async () =>
    (await import('~/trading_app/modules/profile/presentation/invest_profile/invest_profile_screen'))
      .InvestProfileScreen,
);
export const InvestQuestionsRoute = route(
  'InvestQuestionsRoute',
  async () =>
    (await import('~/trading_app/modules/profile/presentation/invest_profile/invest_questions_screen'))
      .InvestQuestionsScreen,
);
export const InvestProfilePreviewRoute = route(
  'InvestProfilePreviewRoute',
  async () =>
    (await import('~/trading_app/modules/profile/presentation/invest_profile/invest_profile_preview_screen'))
      .InvestProfilePreviewScreen,
);
export const AskQuestionRoute = route(
  'AskQuestionRoute',
  async () =>
    (await import('~/trading_app/modules/support/presentation/ask_question/ask_question_screen')).AskQuestionScreen,
);
export const SupportChatRoute = route(
  'SupportChatRoute',
  async () =>
    (await import('~/trading_app/modules/support/presentation/chat/ui/support_chat_screen')).SupportChatScreen,
);
export const CreateAccountConfirmationRoute = route(
  'CreateAccountConfirmationRoute',
  async () =>
    (await import('~/trading_app/modules/create_account/presentation/create_account_confirmation_screen'))
      .CreateAccountConfirmationScreen,
);
export const SignIisRoute = route('SignIisRoute', confirmationScreen);
export const OpenAccountV2Route = route(
  'OpenAccountV2Route',
  async () =>
    (await import('~/trading_app/modules/open_account/presentation/screens/open_account_screen')).OpenAccountV2Screen,
  { initial: true },
);
export const OpenAccountPasswordOtpRoute = route('OpenAccountPasswordOtpRoute', confirmationScreen);
export const OpenAccountEmailOtpRoute = route('OpenAccountEmailOtpRoute', confirmationScreen);
export const OpenAccountEdoOtpRoute = route('OpenAccountEdoOtpRoute', confirmationScreen);
export const OpenAccountDocumentOtpRoute = route('OpenAccountDocumentOtpRoute', confirmationScreen);
export const OpenAccountCreatedRoute = route(
  'OpenAccountCreatedRoute',
  async () =>
    (await import('~/trading_app/modules/open_account/presentation/screens/open_account_created_screen'))
      .OpenAccountCreatedScreen,
);
export const OpenAccountReviewOtpRoute = route('OpenAccountReviewOtpRoute', confirmationScreen);
export const OpenAccountRouteWrapper = route(
  'OpenAccountRouteWrapper',
  async () =>
    (await import('~/trading_app/modules/open_account/presentation/screens/open_account_screen_wrapper'))
      .OpenAccountScreenWrapper,
  {
    ...forAll,
    children: [
      OpenAccountV2Route,
      OpenAccountPasswordOtpRoute,
      OpenAccountEmailOtpRoute,
      OpenAccountEdoOtpRoute,
      OpenAccountDocumentOtpRoute,
      OpenAccountCreatedRoute,
      OpenAccountReviewOtpRoute,
    ],
  },
);
