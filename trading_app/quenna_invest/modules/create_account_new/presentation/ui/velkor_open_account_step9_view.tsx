import { useEffect, useEffectEvent, useRef } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { useHolder, useProvided, useReaction, useStateOf } from '~/platform/use_holder';
import { ConnectionProgress } from '~/trading_app/modules/authorization/presentation/connection_progress';
import { AccountConnectionCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/account_connection_cubit';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';
import { VelkorOpenAccountButtons, VelkorOpenAccountStepScaffold } from './velkor_open_account_step_scaffold';

/** How long the client can read this before their account is connected, in milliseconds. */
const UNTIL_CONNECTING = 3_000;
const UNTIL_HOME = 30_000;

interface VelkorOpenAccountStep9ViewProps {
  /** Leads home, and from there to the top-up if the client wants that. */
  onFinished: (wantsToTopUp: boolean) => void;
  /** Leads to the page that links the account with the client's current password. */
  onPasswordNeeded: () => void;
}

/** Welcomes the client while their account is made ready for trading. */
export function VelkorOpenAccountStep9View({ onFinished, onPasswordNeeded }: VelkorOpenAccountStep9ViewProps) {
  const messages = useMessages();
  const { phoneNumber } = useProvided(VelkorOpenAccountCubit).state;
  const connection = useHolder(() => new AccountConnectionCubit(phoneNumber));
  const isConnecting = useStateOf(connection, ({ isConnectionLoading }) => isConnectionLoading);
  const wantsToTopUp = useRef(false);
  const finish = () => onFinished(wantsToTopUp.current);
  const goHome = useEffectEvent(finish);

  useEffect(() => {
    const timers = [
      setTimeout(() => void connection.connect(), UNTIL_CONNECTING),
      setTimeout(() => goHome(), UNTIL_HOME),
    ];
    return () => timers.forEach(clearTimeout);
  }, [connection]);
  useReaction(connection, ({ isConnectionSuccess }) => isConnectionSuccess, finish);
  useReaction(connection, ({ needsPassword }) => needsPassword, onPasswordNeeded);
  useReaction(connection, ({ connectionError }) => connectionError, showOverlayError);

  if (isConnecting) return <ConnectionProgress isSuccess={false} onSuccess={finish} onTimeout={finish} />;

  function topUp() {
    wantsToTopUp.current = true;
    void connection.connect();
  }
  return (
    <VelkorOpenAccountStepScaffold
      stepIndex={7}
      title={messages.velkorOpenAccountStage8Title}
      subtitle={messages.velkorOpenAccountSuccessSubtitle}
      button={<VelkorOpenAccountButtons text={messages.velkorOpenAccountTopUpBalance} onPressed={topUp} />}
    >
      <AppCard padding="calc(16 * var(--h)) calc(16 * var(--w))">{messages.velkorOpenAccountRedirectToHome}</AppCard>
    </VelkorOpenAccountStepScaffold>
  );
}
