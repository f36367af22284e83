import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { AppMasks } from '~/core/src/common/presentation/formatters/app_masks';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { TurnstileController } from '~/trading_app/core/widgets/turnstile_controller';
import { TurnstileView } from '~/trading_app/core/widgets/turnstile_view';
import { SendOtpParams, VerifyOtpParams } from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import { AuthPage } from '~/trading_app/modules/authorization/presentation/auth_page';
import { CantLogInLink } from '~/trading_app/modules/authorization/presentation/login_trouble/cant_log_in_link';
import { CreatePasswordRoute, OtpRoute } from '~/trading_app/navigation/routes';
import { PasswordRecoveryBloc } from './password_recovery_bloc';

/** For a forgotten password: confirms the phone before a new one is chosen. */
export function PasswordRecoveryScreen({ phone: known = '' }: { phone?: string }) {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new PasswordRecoveryBloc(AppMasks.phoneFormatter.maskText(known)));
  const captcha = useHolder(() => new TurnstileController());
  const { hasToken } = useStateOf(captcha);
  const { phone, isPhoneValid, status, turnstileSiteKey } = useStateOf(bloc);

  function submit() {
    closeKeyboard();
    const token = captcha.takeToken();
    if (token !== null) void bloc.submit(token);
  }

  function enterCode(phone: string) {
    const route = OtpRoute({
      resendOtpParams: new SendOtpParams({ phone, reset: true }),
      verifyOtpParams: (code) => new VerifyOtpParams({ phone, code }),
      onVerify: (answer) => answer >= 200 && answer < 300,
      onVerified: (_answer, otpCode) =>
        void router.replace(CreatePasswordRoute({ phone, otpCode, purpose: 'recovery' })),
    });
    void router.push(route);
  }

  useReaction(bloc, ({ status, message, phone }) => {
    if (status === 'success') enterCode(phone);
    if (status !== 'error') return;
    if (message === messages.turnstileFailed) captcha.markRejected(message);
    else showOverlayError(message);
  });

  const canSubmit = isPhoneValid && hasToken;
  return (
    <AuthPage
      title={messages.passwordRecovery}
      subtitle={messages.enterYourPhoneToResetCurrentPassword}
      action={
        <AppButton text={messages.next} isLoading={status === 'loading'} onPressed={canSubmit ? submit : undefined} />
      }
    >
      <AppTextField.withClearAll
        value={phone}
        onChanged={(text) => bloc.onPhoneChanged(text)}
        hintText={messages.phone}
        inputMode="tel"
        autoComplete="tel"
        inputFormatters={[AppMasks.phoneFormatter]}
        clearIconColor="var(--text-tertiary)"
        enabled={status !== 'loading'}
        onEditingComplete={() => (canSubmit ? submit() : closeKeyboard())}
      />
      <TurnstileView siteKey={turnstileSiteKey} action="login" controller={captcha} />
      <CantLogInLink />
    </AuthPage>
  );
}
