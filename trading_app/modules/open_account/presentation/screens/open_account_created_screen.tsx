import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { XString } from '~/core/src/extensions/string_extension';
import { sl } from '~/platform/locator';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { ConnectionProgress } from '~/trading_app/modules/authorization/presentation/connection_progress';
import { reloadClient } from '~/trading_app/modules/authorization/presentation/reload_client';
import {
  AccountCreatedCubit,
  type PartnerLogin,
} from '~/trading_app/modules/open_account/presentation/cubits/account_created_cubit';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { NavBarRoute } from '~/trading_app/navigation/routes';
import styles from './open_account_created_screen.module.css';

interface OpenAccountCreatedScreenProps extends PartnerLogin {
  /** The client's first name. */
  name: string | null;
}

const goHome = () => void sl(AppRouter).replaceAll([NavBarRoute()]);

/** Welcomes the client, and has the new account connected. */
export function OpenAccountCreatedScreen({ name, ...partnerLogin }: OpenAccountCreatedScreenProps) {
  const messages = useMessages();
  const cubit = useHolder(() => new AccountCreatedCubit(partnerLogin));
  const { isLoading, isSuccess } = useStateOf(cubit);
  useReaction(
    cubit,
    ({ error }) => error,
    (error) => {
      goHome();
      showOverlayError(error);
    },
  );

  function finish() {
    reloadClient();
    goHome();
  }
  if (isLoading) return <ConnectionProgress isSuccess={isSuccess} onSuccess={finish} onTimeout={goHome} />;
  return (
    <div className={styles.page}>
      <div className={styles.picture}>
        <Picture path="assets/illustrations/account_opened.svg" width="100%" />
      </div>
      <div className={styles.texts}>
        <h1 className={styles.title}>{messages.nCongratulations(XString.capitalize(name ?? messages.dearClient))}</h1>
        <p className={styles.opened}>{messages.accountOpened}</p>
        <p>{messages.tradingOperationsAvailability}</p>
      </div>
      <AppButton text={messages.toContinue} look="light" onPressed={() => void cubit.run()} />
    </div>
  );
}
