import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { openOutside } from '~/platform/open_outside';
import { useRouter } from '~/platform/router/router_view';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { WebView } from '~/platform/web_view';
import { DataLoadErrorView } from '~/trading_app/core/widgets/status_views';
import {
  endOfStateServices,
  logConsole,
  outsideAddress,
} from '~/trading_app/modules/open_account/domain/state_services';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import styles from './government_service_step_view.module.css';
import { OpenAccountStepFrame } from './open_account_step_frame';

/** Has the state services tell the partner broker who the client is. */
export function GovernmentServiceStepView() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useProvided(OpenAccountCubit);
  const { isLoading, governmentPath, brisolEnv } = useStateOf(cubit);
  const [isFailed, setFailed] = useState(false);

  /** Ends the step once the state services lead back to the broker's own page, which is never shown. */
  function follow(address: string): boolean {
    const end = endOfStateServices(address, brisolEnv);
    if (end === 'success') void cubit.govSuccess();
    if (end === 'fail') cubit.govError();
    const outside = outsideAddress(address);
    if (outside !== null) void openOutside(outside);
    return end === null && outside === null;
  }

  if (isFailed) {
    return <DataLoadErrorView onRefresh={() => setFailed(false)} onBack={() => void router.maybePop()} />;
  }
  if (governmentPath !== null && !isLoading) {
    return (
      <AppScaffold appBar={<DefaultAppBar title={messages.openingAccount} />} isDocked={false}>
        <WebView
          url={governmentPath}
          usesCamera
          mayOpen={follow}
          onStarted={follow}
          onFailed={() => setFailed(true)}
          onLogged={logConsole}
        />
      </AppScaffold>
    );
  }
  return (
    <OpenAccountStepFrame
      isLoading={isLoading}
      button={
        <AppButton
          id="open_account_screen_gosuslugi_step_continue_button"
          text={messages.toContinue}
          onPressed={isLoading ? undefined : () => void cubit.loadGovView()}
        />
      }
    >
      <div className={styles.introduction}>
        <Picture path="assets/images/gosuslugi_logo.svg" width="calc(124 * var(--w))" height="calc(124 * var(--w))" />
        <h2 className={styles.title}>{messages.onlineContractViaGosuslugi}</h2>
        <p>{messages.allowGosuslugiAccess}</p>
      </div>
    </OpenAccountStepFrame>
  );
}
