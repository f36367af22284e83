import { useRef } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppValidators } from '~/core/src/common/config/validators/app_validators';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { PasswordTextField } from '~/core/src/common/presentation/fields/password_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { showOverlayError, showOverlaySuccess } from '~/core/src/common/presentation/overlays/notices';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { AuthPage } from '~/trading_app/modules/authorization/presentation/auth_page';
import { CantLogInLink } from '~/trading_app/modules/authorization/presentation/login_trouble/cant_log_in_link';
import {
  LaunchAppRoute,
  LoginRoute,
  PinCodeRoute,
  RegisterBankClientRoute,
  ResultRoute,
} from '~/trading_app/navigation/routes';
import { CreatePasswordBloc, type CreatePasswordRouteArgs } from './create_password_bloc';
import styles from './create_password_screen.module.css';
import { PasswordConstraints } from './password_constraints';

/** Chooses a password, at the first visit or in place of a former one. */
export function CreatePasswordScreen({ purpose = 'registration', ...given }: CreatePasswordRouteArgs) {
  const { phone, onChanged } = given;
  const messages = useMessages();
  const router = useRouter();
  const form = useRef<HTMLFormElement>(null);
  const bloc = useHolder(() => new CreatePasswordBloc({ ...given, purpose }));
  const { password1, password2, status, passwordMessage, isPasswordsValid } = useStateOf(bloc);

  function submit() {
    closeKeyboard();
    if (form.current?.checkValidity()) void bloc.submit();
  }

  function goOn(password: string) {
    if (purpose === 'registration') {
      void router.replaceAll([PinCodeRoute({ pinCodeType: 'create' })]);
    } else if (purpose === 'bankClient') {
      void router.push(RegisterBankClientRoute({ phone, password, otpCode: '' }));
    } else if (onChanged) {
      showOverlaySuccess(messages.passwordSuccessfullyChanged);
      onChanged(router);
    } else {
      const result = ResultRoute({
        status: 'success',
        title: messages.passwordSuccessfullyChanged,
        defaultButtonTitle: messages.done,
        onDefaultButtonPressed: () => void router.replaceAll([LaunchAppRoute(), LoginRoute({ loginType: 'enter' })]),
      });
      void router.push(result);
    }
  }

  useReaction(bloc, ({ status, message }) => status === 'error' && message, showOverlayError);
  useReaction(
    bloc,
    ({ status }) => status === 'success',
    (_, { password1 }) => goOn(password1),
  );

  return (
    <AuthPage
      title={purpose === 'recovery' ? messages.createNewPassword : messages.createPassword}
      action={
        <AppButton
          id="register_screen_continue_button"
          text={messages.next}
          isLoading={status === 'loading'}
          onPressed={isPasswordsValid ? submit : undefined}
        />
      }
    >
      <form ref={form} className={styles.form} inert={status !== 'initial'}>
        <PasswordTextField
          id="register_screen_enter_password_input"
          value={password1}
          hintText={messages.createPasswordHint}
          autoComplete="new-password"
          validator={AppValidators.passwordValidator}
          onChanged={(text) => bloc.onPassword1Changed(text)}
        />
        <PasswordTextField
          id="register_screen_confirm_password_input"
          value={password2}
          hintText={messages.repeatPasswordHint}
          autoComplete="new-password"
          validator={AppValidators.passwordValidator}
          errorText={passwordMessage}
          onChanged={(text) => bloc.onPassword2Changed(text)}
          onEditingComplete={submit}
        />
        <CantLogInLink />
        <PasswordConstraints password={password1} repeated={password2} />
      </form>
    </AuthPage>
  );
}
