import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { sl } from '~/platform/locator';
import type { PageRouter } from '~/platform/router/page_router';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { LoadingPage } from '~/trading_app/core/widgets/status_views';
import { ResultScreen } from '~/trading_app/modules/common/presentation/result_screen';
import { InvestProfileEnum } from '~/trading_app/modules/profile/domain/models/invest_profile_enum';
import { ProfileCubit } from '~/trading_app/modules/profile/presentation/profile/profile_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { ProfileRoute, SignRoute } from '~/trading_app/navigation/routes';
import { InvestConnectCubit } from './invest_connect_cubit';
import type { InvestProfileBloc } from './invest_profile_bloc';
import { InvestmentProfileWidget } from './investment_profile_widget';

/** How long the home broker may take to learn of the new profile, in milliseconds. */
const UPDATED_AFTER = 8000;

function finish(router: PageRouter): void {
  void sl(ProfileCubit).getMe(UPDATED_AFTER);
  void sl(ConnectedStrategiesBloc).get();
  void router.navigate(ProfileRoute());
}

/** What type of investor the client is. It counts once they have signed it. */
export function InvestProfilePreviewScreen({ bloc }: { bloc: InvestProfileBloc }) {
  const messages = useMessages();
  const router = useRouter();
  const connection = useHolder(() => new InvestConnectCubit());
  const waiting = useStateOf(connection);
  const { status, investorType, assets, operationId, documents, isQuestionAnswered } = useStateOf(bloc);
  const title = messages.investmentProfile;
  if (waiting === 'connected') {
    return (
      <ResultScreen
        canPop={false}
        status="success"
        title={messages.successfully}
        defaultButtonTitle={messages.backToMain}
        onDefaultButtonPressed={finish}
      />
    );
  }
  if (waiting === 'loading' || status !== 'success') return <LoadingPage title={title} />;

  function sign() {
    if (operationId === null) return;
    const onSuccess = () => connection.wsConnect();
    void router.push(SignRoute({ args: { type: 'investProfile', title, operationId, documents, onSuccess } }));
  }
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={title} />}
      bottomButton={<AppButton text={messages.toContinue} onPressed={isQuestionAnswered ? sign : undefined} />}
    >
      <InvestmentProfileWidget
        type={InvestProfileEnum.fromString(investorType)}
        asset={assets.find((asset) => asset.investorType === investorType)}
        title={investorType}
      />
    </AppScaffold>
  );
}
