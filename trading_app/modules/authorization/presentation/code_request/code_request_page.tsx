import type { ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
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
import { OtpRoute } from '~/trading_app/navigation/routes';
import type { CodeRequestBloc, CodeRequestState } from './code_request_bloc';

/** Where a right code leads. */
export type NextPage = (given: { phone: string; otpCode: string }) => RouteValue;

interface CodeRequestPageProps<S extends CodeRequestState> {
  bloc: CodeRequestBloc<S>;
  title: ReactNode;
  subtitle: string;
  /** Takes the status that answered the code. Undefined where the client cannot go on. */
  nextPage: (answer: number) => NextPage | undefined;
  /** Draws the field for the phone number. `submit` does what "Next" does, and is undefined while that is disabled. */
  children: (submit: (() => void) | undefined) => ReactNode;
}

/** Asks for a phone number and a captcha, has a code sent, and leads on to the page that takes it. */
export function CodeRequestPage<S extends CodeRequestState>({
  bloc,
  title,
  subtitle,
  nextPage,
  children,
}: CodeRequestPageProps<S>) {
  const messages = useMessages();
  const router = useRouter();
  const captcha = useHolder(() => new TurnstileController());
  const { hasToken } = useStateOf(captcha);
  const { isPhoneValid, status, turnstileSiteKey } = useStateOf(bloc);

  function submit() {
    closeKeyboard();
    const token = captcha.takeToken();
    if (token !== null) void bloc.submit(token);
  }

  function enterCode(phone: string) {
    const route = OtpRoute({
      resendOtpParams: new SendOtpParams({ phone, reset: bloc.reset }),
      verifyOtpParams: (code) => new VerifyOtpParams({ phone, code }),
      onVerify: (answer) => nextPage(answer) !== undefined,
      onVerified: (answer, otpCode, codePage) => {
        const next = nextPage(answer)?.({ phone, otpCode });
        if (next !== undefined) void codePage.replace(next);
      },
    });
    void router.push(route);
  }

  useReaction(
    bloc,
    ({ status }) => status === 'success',
    (_, { phone }) => enterCode(phone),
  );
  useReaction(
    bloc,
    ({ status, message }) => status === 'error' && message,
    (message) => {
      if (message === messages.turnstileFailed) captcha.markRejected(message);
      else showOverlayError(message);
    },
  );

  const onSubmit = isPhoneValid && hasToken ? submit : undefined;
  return (
    <AuthPage
      title={title}
      subtitle={subtitle}
      action={<AppButton text={messages.next} isLoading={status === 'loading'} onPressed={onSubmit} />}
    >
      {children(onSubmit)}
      <TurnstileView siteKey={turnstileSiteKey} action="login" controller={captcha} />
      <CantLogInLink />
    </AuthPage>
  );
}
