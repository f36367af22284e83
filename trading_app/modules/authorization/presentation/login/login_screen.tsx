import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { PhoneTextField } from '~/core/src/common/presentation/fields/phone_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import type { RouteValue } from '~/platform/router/route';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { TurnstileController } from '~/trading_app/core/widgets/turnstile_controller';
import { TurnstileView } from '~/trading_app/core/widgets/turnstile_view';
import { SendOtpParams, VerifyOtpParams } from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import { AuthPage } from '~/trading_app/modules/authorization/presentation/auth_page';
import { CantLogInLink } from '~/trading_app/modules/authorization/presentation/login_trouble/cant_log_in_link';
import { CreatePasswordRoute, EnterPasswordRoute, OtpRoute } from '~/trading_app/navigation/routes';
import { useEnvironmentPicker } from './environment_picker';
import { LoginBloc } from './login_bloc';

/** Only chooses the subtitle. */
export type LoginType = 'enter' | 'register';

/** Where a right SMS code leads, by what it was answered with. */
const nextPage: Readonly<Record<number, (given: { phone: string; otpCode: string }) => RouteValue>> = {
  200: (given) => EnterPasswordRoute(given),
  204: (given) => CreatePasswordRoute(given),
  205: (given) => CreatePasswordRoute({ ...given, purpose: 'bankClient' }),
  206: (given) => EnterPasswordRoute({ ...given, purpose: 'onboardingBankClient' }),
};

/** The front door: a phone number, a captcha, and an SMS code on its way. */
export function LoginScreen({ loginType = 'enter' }: { loginType?: LoginType }) {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new LoginBloc());
  const captcha = useHolder(() => new TurnstileController());
  const { hasToken } = useStateOf(captcha);
  const { isPhoneValid, status, turnstileSiteKey } = useStateOf(bloc);
  const onTitleTapped = useEnvironmentPicker();

  function submit() {
    closeKeyboard();
    const token = captcha.takeToken();
    if (token !== null) void bloc.submit(token);
  }

  function enterCode(phone: string) {
    const route = OtpRoute({
      resendOtpParams: new SendOtpParams({ phone, reset: false }),
      verifyOtpParams: (code) => new VerifyOtpParams({ phone, code }),
      onVerify: (answer) => answer in nextPage,
      onVerified: (answer, otpCode) => {
        const next = nextPage[answer]?.({ phone, otpCode });
        if (next !== undefined) void router.replace(next);
      },
    });
    void router.push(route);
  }

  useReaction(bloc, ({ status, message, phone }) => {
    if (status === 'success') enterCode(phone);
    if (status !== 'error') return;
    if (message === messages.turnstileFailed) captcha.markRejected(message);
    else showOverlayError(message);
  });

  return (
    <AuthPage
      title={
        <ButtonWrapper id="login" onTap={onTitleTapped}>
          {messages.welcome}
        </ButtonWrapper>
      }
      subtitle={loginType === 'enter' ? messages.useYourPhoneToEnter : messages.useYourPhoneToRegister}
      action={
        <AppButton
          text={messages.next}
          isLoading={status === 'loading'}
          onPressed={isPhoneValid && hasToken ? submit : undefined}
        />
      }
    >
      <PhoneTextField
        onPhoneResolved={(phone, country) => bloc.onPhoneChanged(phone, country)}
        onPhoneReset={() => bloc.onPhoneChanged()}
      />
      <TurnstileView siteKey={turnstileSiteKey} action="login" controller={captcha} />
      <CantLogInLink />
    </AuthPage>
  );
}
