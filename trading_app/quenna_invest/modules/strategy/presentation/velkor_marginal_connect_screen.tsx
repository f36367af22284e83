import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppHtml } from '~/core/src/common/presentation/layout/app_html';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { useRouter } from '~/platform/router/router_view';
import { useProvided, useReaction, useStateOf } from '~/platform/use_holder';
import { DataLoadErrorView } from '~/trading_app/core/widgets/status_views';
import { VelkorMarginalDocsSignRoute, VelkorMarginalOtpRoute } from '~/trading_app/navigation/routes';
import { MarginalCubit } from './marginal_cubit';
import styles from './velkor_marginal_connect_screen.module.css';

/** Says what margin trading is, and begins to connect it. */
export function VelkorMarginalConnectScreen() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useProvided(MarginalCubit);
  const { isDescribed, isFailed, serviceDescription, isLoading } = useStateOf(cubit);

  async function connect() {
    const signing = await cubit.connect();
    if (signing === undefined) return;
    const { serviceConnection: title, signDocumentToEnableService: description } = messages;
    const onConfirmed = () => cubit.finish();
    const codeRoute = VelkorMarginalOtpRoute;
    void router.push(VelkorMarginalDocsSignRoute({ signing, title, description, codeRoute, onConfirmed }));
  }

  useReaction(cubit, ({ error }) => error, showOverlayError);

  if (isFailed) {
    return <DataLoadErrorView onRefresh={() => void cubit.describe()} onBack={() => void router.maybePop()} />;
  }
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.serviceConnection} />}
      bottomButton={
        // Nobody should begin before they have read what it costs.
        <AppButton text={messages.connect} isLoading={isLoading || !isDescribed} onPressed={() => void connect()} />
      }
    >
      <div className={styles.page}>
        <h2 className={styles.heading}>{messages.marginalTradingConnection}</h2>
        {isDescribed ? (
          <div className={styles.description}>
            <AppHtml html={serviceDescription ?? ''} />
          </div>
        ) : (
          <AppLoader />
        )}
      </div>
    </AppScaffold>
  );
}
