import { useEffect, useRef, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { CrossFade } from '~/core/src/common/presentation/loaders/cross_fade';
import { showKeyboard } from '~/platform/keyboard';
import { useIsInSight, useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import type { TurnstileController } from '~/trading_app/core/widgets/turnstile_controller';
import { TurnstileView } from '~/trading_app/core/widgets/turnstile_view';
import { AuthPage } from '~/trading_app/modules/authorization/presentation/auth_page';
import { CantLogInLink } from '~/trading_app/modules/authorization/presentation/login_trouble/cant_log_in_link';
import { CodeField } from './code_field';
import styles from './otp_widget.module.css';
import { showPossibleReasons } from './possible_reasons_widget';
import { TimerWidget } from './timer_widget';

interface OtpWidgetProps {
  codeLength: number;
  /** While a request is under way nothing can be typed. */
  isLoading: boolean;
  onChanged?: (code: string) => void;
  onCompleted: (code: string) => void;
  onResend: () => void;
  /** Stands under the code, and shakes it. */
  errorText?: string;
  title?: string;
  subtitle?: string;
  /** The name by which automated checks find the back button. */
  backButtonId?: string;
  /** The same for the code. */
  inputId?: string;
  showCantLogIn?: boolean;
  /** With it a captcha has to be passed for another code. */
  turnstileController?: TurnstileController;
  turnstileSiteKey?: string;
}

const SETTLING = 300;

/** Returns the focus and the keyboard to the field after a moment, unless something covers the page by then. */
function resumeTyping(field: HTMLInputElement | null): void {
  setTimeout(() => {
    if (field === null || field.readOnly || !field.isConnected || field.closest('[inert]') !== null) return;
    field.focus({ preventScroll: true });
    showKeyboard();
  }, SETTLING);
}

/** The page that asks for the code from an SMS or an e-mail. */
export function OtpWidget({
  codeLength,
  isLoading,
  onChanged,
  onCompleted,
  onResend,
  errorText = '',
  title,
  subtitle,
  backButtonId,
  inputId,
  showCantLogIn = false,
  turnstileController,
  turnstileSiteKey = '',
}: OtpWidgetProps) {
  const messages = useMessages();
  const router = useRouter();
  const isInSight = useIsInSight();
  const field = useRef<HTMLInputElement>(null);
  const [resent, setResent] = useState(0);

  useEffect(() => {
    if (!isLoading) return;
    closeKeyboard();
    return () => resumeTyping(field.current);
  }, [isLoading]);

  // Clients come back from their messages, perhaps by the PIN lock, or have a network again.
  useEffect(() => {
    if (isInSight) resumeTyping(field.current);
  }, [isInSight]);

  /** Also empties the field for the new code. */
  function resend() {
    setResent(resent + 1);
    onChanged?.('');
    onResend();
  }

  async function help() {
    closeKeyboard();
    await showPossibleReasons();
    resumeTyping(field.current);
  }

  const hints: Readonly<Record<number, string>> = {
    5: messages.enterFiveSignedCodeThatWasSentToYourPhone,
    6: messages.enterSixSignedCodeThatWasSentToYourPhone,
  };
  return (
    <AuthPage
      title={title ?? messages.enterCodeFromSms}
      subtitle={subtitle ?? hints[codeLength] ?? messages.enterCodeFromSms}
      leading={<AppIconButton.back id={backButtonId} onPressed={() => void router.maybePop()} />}
      action={<AppButton text={messages.smsDidNotReceiveYet} look="ghostAccent" onPressed={() => void help()} />}
    >
      <div>
        <CodeField
          key={resent}
          ref={field}
          id={inputId}
          length={codeLength}
          isReadOnly={isLoading}
          error={errorText}
          onChanged={onChanged}
          onCompleted={onCompleted}
        />
        <div className={styles.error} role="alert">
          <CrossFade name={errorText}>{(text) => text}</CrossFade>
        </div>
      </div>
      {showCantLogIn && <CantLogInLink />}
      <div className={styles.under}>
        {isLoading && <AppLoader />}
        <div className={isLoading ? styles.hidden : ''}>
          {turnstileController === undefined ? (
            <TimerWidget onResend={resend} canResend />
          ) : (
            <GuardedTimer controller={turnstileController} siteKey={turnstileSiteKey} onResend={resend} />
          )}
        </div>
      </div>
    </AuthPage>
  );
}

interface GuardedTimerProps {
  controller: TurnstileController;
  siteKey: string;
  onResend: () => void;
}

function GuardedTimer({ controller, siteKey, onResend }: GuardedTimerProps) {
  const { hasToken } = useStateOf(controller);
  const captcha = <TurnstileView siteKey={siteKey} action="login" controller={controller} />;
  return <TimerWidget onResend={onResend} canResend={hasToken} captcha={captcha} />;
}
