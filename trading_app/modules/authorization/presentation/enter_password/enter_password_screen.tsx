import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { PasswordTextField } from '~/core/src/common/presentation/fields/password_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { AuthPage } from '~/trading_app/modules/authorization/presentation/auth_page';
import { ForgotPasswordLink } from '~/trading_app/modules/authorization/presentation/forgot_password_link';
import { CantLogInLink } from '~/trading_app/modules/authorization/presentation/login_trouble/cant_log_in_link';
import { PinCodeRoute, RegisterBankClientRoute } from '~/trading_app/navigation/routes';
import { EnterPasswordBloc, type EnterPasswordRouteArgs } from './enter_password_bloc';
import styles from './enter_password_screen.module.css';

/** Asks for the password once an SMS code has confirmed the phone number. */
export function EnterPasswordScreen(given: EnterPasswordRouteArgs) {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new EnterPasswordBloc(given));
  const { password, status } = useStateOf(bloc);

  function submit() {
    closeKeyboard();
    void bloc.submit();
  }

  useReaction(bloc, ({ status, message }) => status === 'error' && message, showOverlayError);
  useReaction(
    bloc,
    ({ status }) => status === 'success',
    (_, { password }) => {
      const { phone, otpCode, purpose } = given;
      if (purpose === 'onboardingBankClient') void router.push(RegisterBankClientRoute({ phone, password, otpCode }));
      else void router.replaceAll([PinCodeRoute({ pinCodeType: 'create' })]);
    },
  );

  return (
    <AuthPage
      title={messages.enterPassword}
      action={
        <AppButton
          text={messages.next}
          isLoading={status === 'loading'}
          onPressed={password === '' ? undefined : submit}
        />
      }
    >
      <form className={styles.form} inert={status !== 'initial'}>
        <PasswordTextField
          value={password}
          hintText={messages.password}
          onChanged={(text) => bloc.onPasswordChanged(text)}
          onEditingComplete={submit}
        />
        <CantLogInLink />
        <ForgotPasswordLink holder={bloc} />
      </form>
    </AuthPage>
  );
}
