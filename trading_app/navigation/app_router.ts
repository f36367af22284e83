import { CountriesRoute } from '~/core/src/components/countries/countries_route';
import { sl } from '~/platform/locator';
import type { PageDefinition, RouteEntry, RouteGuard, RouteKind } from '~/platform/router/route';
import { StackRouter } from '~/platform/router/routers';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AuthGuard } from './auth_guard';
import { features } from './features';
import * as routes from './routes';
import { untilLoaded } from './until_loaded';

type Place = Omit<RouteEntry, 'page'>;

const featureGuard: RouteGuard = {
  async onNavigation() {
    await untilLoaded(features.page.load);
    return null;
  },
};

/** A page that opens before anything else has loaded. */
const first = ({ page }: Pick<RouteKind, 'page'>, place: Place = {}): RouteEntry => ({ page, ...place });

const open = (kind: Pick<RouteKind, 'page'>, place: Place = {}) => first(kind, { guards: [featureGuard], ...place });

/** The route table. Whoever is not signed in is led back from the guarded pages to the launch page. */
export class AppRouter extends StackRouter {
  constructor() {
    const guards = [featureGuard, new AuthGuard(sl(SecureStorage))];
    const guarded = (kind: Pick<RouteKind, 'page'>, place: Place = {}) => open(kind, { guards, ...place });
    super([
      first(routes.LaunchAppRoute, { path: '/launch' }),
      first(routes.OnboardingRoute),
      first(routes.ResultRoute, { path: '/result' }),
      open(routes.LoginRoute),
      open(routes.OtpRoute),
      open(routes.CreatePasswordRoute),
      open(routes.EnterPasswordRoute),
      open(routes.RegisterBankClientRoute),
      open(routes.PasswordRecoveryRoute),
      open(routes.PinCodeRoute, { staysOnTop: true }),
      open(routes.AllowBiometricsRoute),
      guarded(routes.PortfolioAnalyseRoute),
      guarded(routes.VelkorAccountDetailsRoute),
      guarded(routes.NavBarRoute, {
        children: [
          open(routes.HomeRoute),
          open(routes.VelkorHomeRoute),
          open(routes.StrategyRoute),
          open(routes.VelkorStrategiesRoute),
          open(routes.MarketRoute),
          open(routes.VelkorMarketMainRoute),
          open(routes.SupportNavigatorRoute, {
            children: [open(routes.SupportRoute), open(routes.SupportQuestionsRoute)],
          }),
          open(routes.ProfileNavigationRoute, { children: [open(routes.ProfileRoute)] }),
        ],
        tabs: () => [
          routes.VelkorHomeRoute(),
          routes.VelkorStrategiesRoute(),
          routes.VelkorMarketMainRoute(),
          routes.SupportRoute(),
          routes.ProfileRoute(),
        ],
      }),
      guarded(routes.TestingRoute),
      guarded(routes.TransactionsRoute),
      guarded(routes.OperationsRoute),
      guarded(routes.NotificationsRoute),
      guarded(routes.OrdersRoute),
      guarded(routes.TopUpRoute),
      guarded(routes.AdvicesRoute),
      guarded(routes.StrategyDetailRoute),
      guarded(routes.StrategySelectAccountRoute),
      guarded(routes.StrategyConnectRoute),
      guarded(routes.VelkorStrategyConnectFlowRoute, {
        children: [
          open(routes.VelkorStrategyConnectRoute, { initial: true }),
          open(routes.VelkorStrategyDocsSignRoute),
          open(routes.VelkorStrategyOtpRoute),
        ],
      }),
      guarded(routes.VelkorStrategyDisconnectFlowRoute, {
        children: [
          open(routes.VelkorStrategyDisconnectDocsSignRoute, { initial: true }),
          open(routes.VelkorStrategyDisconnectOtpRoute),
        ],
      }),
      guarded(routes.ContactsRoute),
      guarded(routes.AgreementRoute),
      guarded(routes.ReportsRoute),
      guarded(routes.SupportDetailRoute),
      open(routes.BrisolLoginRoute),
      guarded(routes.PrepareQuizRoute),
      guarded(routes.QuizRoute),
      guarded(routes.SignOtpRoute),
      guarded(routes.SignRoute),
      guarded(routes.InvestProfileRoute),
      guarded(routes.InvestQuestionsRoute),
      guarded(routes.InvestProfilePreviewRoute),
      guarded(routes.MarketRoute),
      guarded(routes.MarketSearchRoute),
      guarded(routes.VelkorMarketLeadersRoute),
      guarded(routes.VelkorFavoritesRoute),
      guarded(routes.VelkorAssetsListRoute),
      guarded(routes.VelkorInvestIdeasRoute),
      guarded(routes.VelkorAssetDetailsRoute),
      guarded(routes.PriceAlertHistoryRoute),
      guarded(routes.ActivePriceAlertsRoute),
      guarded(routes.VelkorSymbolProcessRoute),
      guarded(routes.VelkorSymbolConfirmRoute),
      guarded(routes.ForecastsRoute),
      guarded(routes.ForecastResearchRoute),
      guarded(routes.ForecastsBasketRoute),
      guarded(routes.SymbolRoute),
      guarded(routes.SymbolProcessRoute),
      guarded(routes.SymbolConfirmRoute),
      guarded(routes.CreateAccountConfirmationRoute),
      guarded(routes.AskQuestionRoute),
      guarded(routes.SupportChatRoute),
      guarded(routes.TopUpByRequisitesRoute),
      open(routes.OpenAccountRouteWrapper, {
        children: [
          open(routes.OpenAccountV2Route, { initial: true }),
          open(routes.OpenAccountPasswordOtpRoute),
          open(routes.OpenAccountEmailOtpRoute),
          open(routes.OpenAccountEdoOtpRoute),
          open(routes.OpenAccountDocumentOtpRoute),
          open(routes.OpenAccountCreatedRoute),
          open(routes.OpenAccountReviewOtpRoute),
        ],
      }),
      guarded(routes.SignIisRoute),
      guarded(routes.VelkorInvestProfileWrapperRoute, {
        children: [
          open(routes.VelkorInvestProfileRoute),
          open(routes.VelkorInvestProfileQuestionsRoute, { initial: true }),
          open(routes.VelkorInvestProfileOtpRoute),
          open(routes.VelkorInvestProfileDocsRoute),
        ],
      }),
      open(routes.QuennaInvestAuthRoute, { path: '/velkor-auth' }),
      guarded(routes.QuennaInvestWithdrawalRoute),
      guarded(routes.QuennaInvestWithdrawalOtpRoute),
      guarded(routes.QuennaInvestTransferRoute),
      guarded(routes.QuennaInvestReportsRoute),
      guarded(routes.ConversionRoute),
      guarded(routes.ConversionOtpRoute),
      open(CountriesRoute),
      open(routes.VelkorOpenAccountRoute, { children: [open(routes.VelkorOpenAccountFlowRoute, { initial: true })] }),
      guarded(routes.VelkorTopUpWrapperRoute, {
        children: [open(routes.VelkorTopUpRoute, { initial: true }), open(routes.VelkorTopUpRequisitesRoute)],
      }),
      guarded(routes.VelkorSupportRoute),
      guarded(routes.VelkorMarginalConnectFlowRoute, {
        children: [
          open(routes.VelkorMarginalConnectRoute, { initial: true }),
          open(routes.VelkorMarginalDocsSignRoute),
          open(routes.VelkorMarginalOtpRoute),
        ],
      }),
      guarded(routes.CreateAdditionalAccountRoute),
      guarded(routes.VelkorStrategyDocsSignRoute),
      guarded(routes.VelkorStrategyOtpRoute),
    ]);
  }

  override loadPage(page: PageDefinition): Promise<void> {
    return untilLoaded(() => page.load());
  }
}
