import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { WebView } from '~/platform/web_view';
import { ConnectionProgress } from '~/trading_app/modules/authorization/presentation/connection_progress';
import { reloadClient } from '~/trading_app/modules/authorization/presentation/reload_client';
import { NavBarRoute } from '~/trading_app/navigation/routes';
import { type BrisolConnectionType, BrisolLoginBloc } from './brisol_login_bloc';
import styles from './brisol_login_screen.module.css';

export function BrisolLoginScreen({ connectionType }: { connectionType: BrisolConnectionType }) {
  const { connectionError } = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new BrisolLoginBloc(connectionType));
  const { url, isLoadingWebView, isLoading, status } = useStateOf(bloc);
  useReaction(
    bloc,
    ({ status }) => status === 'error',
    (_, { error }) => {
      void router.pop();
      showOverlayError(error);
    },
  );

  function finish() {
    reloadClient();
    void (connectionType === 'update' ? router.replaceAll([NavBarRoute()]) : router.pop());
  }

  return (
    <AppScaffold appBar={<DefaultAppBar />} isDocked={false}>
      {isLoading ? (
        <ConnectionProgress isSuccess={status === 'success'} onSuccess={finish} onTimeout={() => void router.pop()} />
      ) : (
        <div className={styles.page}>
          {url !== null && (
            <WebView
              url={url}
              onStarted={(address) => bloc.loadWebview(address)}
              onFailed={() => bloc.fail(connectionError)}
            />
          )}
          <div className={`${styles.cover} ${isLoadingWebView ? '' : styles.gone}`}>
            <AppLoader />
          </div>
        </div>
      )}
    </AppScaffold>
  );
}
