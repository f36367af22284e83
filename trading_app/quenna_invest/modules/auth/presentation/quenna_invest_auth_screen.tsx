import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { PasswordTextField } from '~/core/src/common/presentation/fields/password_text_field';
import { PhoneTextField } from '~/core/src/common/presentation/fields/phone_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { XString } from '~/core/src/extensions/string_extension';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { AuthPage } from '~/trading_app/modules/authorization/presentation/auth_page';
import { ConnectionProgress } from '~/trading_app/modules/authorization/presentation/connection_progress';
import { ForgotPasswordLink } from '~/trading_app/modules/authorization/presentation/forgot_password_link';
import { CantLogInLink } from '~/trading_app/modules/authorization/presentation/login_trouble/cant_log_in_link';
import { reloadClient } from '~/trading_app/modules/authorization/presentation/reload_client';
import { QuennaInvestAuthCubit } from './quenna_invest_auth_cubit';
import styles from './quenna_invest_auth_screen.module.css';

/** Signs in at the home broker's cabinet, to link the account there to the app. */
export function QuennaInvestAuthScreen() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new QuennaInvestAuthCubit());
  const { isLoading, isSuccess, status } = useStateOf(cubit);
  const [login, setLogin] = useState<string | null>(null);
  const [password, setPassword] = useState('');
  useReaction(cubit, ({ error }) => error, showOverlayError);
  useReaction(
    cubit,
    ({ status }) => status.kind === 'error' && status.error,
    (error) => {
      void router.pop();
      showOverlayError(error);
    },
  );
  // The home page below would still offer to open an account when this one closes.
  useReaction(cubit, ({ isSuccess }) => isSuccess, reloadClient);

  if (status.kind === 'loading') {
    const finish = () => {
      reloadClient();
      void router.pop();
    };
    // Reloads the client after a time-out, too: the accounts may be connected, and only the stream's message lost.
    return <ConnectionProgress isSuccess={isSuccess} onSuccess={finish} onTimeout={finish} />;
  }

  function submit() {
    if (login === null) return;
    void cubit.auth(login, password);
    closeKeyboard();
  }
  return (
    <AuthPage
      isCentered
      title={messages.logIntoPersonalAccount}
      subtitle={messages.enterPasswordToLinkAccount}
      action={
        <AppButton
          text={messages.toLogin}
          isLoading={isLoading}
          onPressed={login !== null && password.trim() !== '' ? submit : undefined}
        />
      }
    >
      <form className={styles.fields} inert={isLoading}>
        <PhoneTextField
          onPhoneResolved={(phone) => setLogin(XString.extractDigits(phone))}
          onPhoneReset={() => setLogin(null)}
        />
        <PasswordTextField value={password} onChanged={setPassword} hintText={messages.password} />
      </form>
      <div className={styles.help}>
        <CantLogInLink />
        <ForgotPasswordLink holder={cubit} />
      </div>
    </AuthPage>
  );
}
