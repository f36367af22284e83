import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import type { PageRouter } from '~/platform/router/page_router';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { TurnstileController } from '~/trading_app/core/widgets/turnstile_controller';
import { type OtpArgs, OtpBloc } from './otp_bloc';
import { OtpWidget } from './otp_widget';

interface OtpRouteArgs extends OtpArgs {
  /** Leads on from this page with the answer's status and the code. */
  onVerified: (statusCode: number, code: string, router: PageRouter) => void;
}

/** Takes the code by which a phone number is confirmed. */
export function OtpScreen({ onVerified, ...args }: OtpRouteArgs) {
  const { incorrectCode } = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new OtpBloc(args));
  const captcha = useHolder(() => new TurnstileController());
  /** Stays until the client corrects the code. */
  const [errorText, setErrorText] = useState('');
  const { status, turnstileSiteKey } = useStateOf(bloc);

  useReaction(
    bloc,
    ({ statusCode }) => statusCode,
    (statusCode, { code }) => onVerified(statusCode, code, router),
  );
  useReaction(
    bloc,
    ({ status, message }) => status === 'error' && message,
    (message) => {
      if (message === incorrectCode) setErrorText(message);
      else showOverlayError(message);
    },
  );

  function resend() {
    if (status === 'loading' || !bloc.state.isFinished) return;
    const token = captcha.takeToken();
    if (token !== null) void bloc.resendCode(token);
  }

  function change(code: string) {
    bloc.codeChanged(code);
    setErrorText('');
  }

  return (
    <OtpWidget
      codeLength={args.codeMaxLength ?? 5}
      // Also after the right code, until the next page has come.
      isLoading={status === 'loading' || status === 'success'}
      onChanged={change}
      onCompleted={() => void bloc.verify()}
      onResend={resend}
      errorText={errorText}
      showCantLogIn
      turnstileController={captcha}
      turnstileSiteKey={turnstileSiteKey}
    />
  );
}
