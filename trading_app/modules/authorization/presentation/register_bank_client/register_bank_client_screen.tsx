import { useEffect, useEffectEvent, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { CodeTextField } from '~/core/src/common/presentation/fields/code_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { useBack, useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { AuthPage } from '~/trading_app/modules/authorization/presentation/auth_page';
import { ConnectionProgress } from '~/trading_app/modules/authorization/presentation/connection_progress';
import { CantLogInLink } from '~/trading_app/modules/authorization/presentation/login_trouble/cant_log_in_link';
import { TimerWidget } from '~/trading_app/modules/authorization/presentation/otp/timer_widget';
import { reloadClient } from '~/trading_app/modules/authorization/presentation/reload_client';
import { PinCodeRoute } from '~/trading_app/navigation/routes';
import { RegisterBankClientCubit } from './register_bank_client_cubit';

/** In milliseconds. After that the client is led on, and the accounts may appear later. */
const LONGEST_WAIT = 30_000;

interface RegisterBankClientScreenProps {
  phone: string;
  password: string;
  otpCode: string;
  useStoredPassword?: boolean;
  /** Whether the client came from the home page, and so has a PIN already. */
  returnToPortfolio?: boolean;
}

export function RegisterBankClientScreen({
  phone,
  password,
  otpCode,
  useStoredPassword = false,
  returnToPortfolio = false,
}: RegisterBankClientScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new RegisterBankClientCubit({ phone, password, otpCode, useStoredPassword }));
  const { phase, isCodeSent, isLoadingButton, isConnectionSuccess } = useStateOf(cubit);
  const [code, setCode] = useState('');
  useReaction(cubit, ({ error }) => error, showOverlayError);
  useReaction(cubit, ({ connectionError }) => connectionError, showOverlayError);
  useReaction(cubit, ({ isConnectionSuccess }) => isConnectionSuccess, goHome);

  function goHome() {
    reloadClient();
    void (returnToPortfolio ? router.popUntilRoot() : router.replaceAll([PinCodeRoute({ pinCodeType: 'create' })]));
  }
  // The client is signed in by now: there is no way back to the password.
  useBack(phase === 'connecting' ? goHome : null);
  const stopWaiting = useEffectEvent(goHome);
  useEffect(() => {
    if (phase !== 'connecting' || isConnectionSuccess) return;
    const timer = setTimeout(() => stopWaiting(), LONGEST_WAIT);
    return () => clearTimeout(timer);
  }, [phase, isConnectionSuccess]);

  if (phase === 'connecting') {
    return <ConnectionProgress isSuccess={isConnectionSuccess} onSuccess={goHome} onTimeout={goHome} />;
  }

  function submit() {
    closeKeyboard();
    void cubit.confirmSmsCode(code);
  }

  function sendCode() {
    setCode('');
    void cubit.sendSmsCode();
  }
  return (
    <AuthPage
      title={messages.bankClientSmsTitle}
      subtitle={messages.bankClientSmsSubtitle}
      action={
        isCodeSent ? (
          <AppButton text={messages.next} isLoading={isLoadingButton} onPressed={code === '' ? undefined : submit} />
        ) : (
          <AppButton text={messages.sendCodeAgain} isLoading={isLoadingButton} onPressed={sendCode} />
        )
      }
    >
      <CodeTextField value={code} onChanged={setCode} hintText={messages.bankClientEnterSmsCode} />
      {isCodeSent && <TimerWidget onResend={sendCode} canResend={!isLoadingButton} />}
      <CantLogInLink />
    </AuthPage>
  );
}
