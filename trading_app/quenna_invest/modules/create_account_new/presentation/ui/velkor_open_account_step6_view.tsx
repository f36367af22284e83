import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppValidators } from '~/core/src/common/config/validators/app_validators';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { CodeTextField } from '~/core/src/common/presentation/fields/code_text_field';
import { ErrorText } from '~/core/src/common/presentation/layout/error_text';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { TimerWidget } from '~/trading_app/modules/authorization/presentation/otp/timer_widget';
import { contactOf } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/client_forms';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';
import { VelkorOpenAccountButtons, VelkorOpenAccountStepScaffold } from './velkor_open_account_step_scaffold';

const CODE_LENGTH = 6;

/** Confirms the client's e-mail address. */
export function VelkorOpenAccountStep6View() {
  const messages = useMessages();
  const cubit = useProvided(VelkorOpenAccountCubit);
  const { clientModel, emailConfirmation, emailCodeTimedOut, isLoadingButton } = useStateOf(cubit);
  const [typed, setTyped] = useState((clientModel && contactOf(clientModel, 'email')) ?? '');
  const [code, setCode] = useState('');
  const [errors, setErrors] = useState({ email: '', code: '' });
  const email = typed.trim();
  // Another address needs another code.
  const isCodeSent = emailConfirmation?.email === email;
  const isTimedOut = emailCodeTimedOut && !isCodeSent;

  function sendCode() {
    const error = AppValidators.emailValidator(email) ?? '';
    setErrors({ email: error, code: '' });
    setCode('');
    if (error === '') void cubit.sendEmailCode(email);
  }

  function confirmCode() {
    const error = code.length === CODE_LENGTH ? '' : messages.velkorOpenAccountEnter6DigitCode;
    setErrors({ email: '', code: error });
    if (error === '') void cubit.confirmEmailCode(code);
  }

  const sendText = isTimedOut ? messages.sendCodeAgain : messages.velkorOpenAccountSendCode;
  return (
    <VelkorOpenAccountStepScaffold
      stepIndex={5}
      title={messages.velkorOpenAccountStage6Title}
      subtitle={messages.velkorOpenAccountEmailVerification}
      button={
        <VelkorOpenAccountButtons
          text={isCodeSent ? messages.next : sendText}
          isLoading={isLoadingButton}
          onPressed={isCodeSent ? confirmCode : sendCode}
        />
      }
    >
      <AppTextField.withClearAll
        value={typed}
        onChanged={setTyped}
        hintText={messages.velkorOpenAccountEmailHint}
        validationEnabled={false}
        errorText={errors.email}
        inputMode="email"
        autoComplete="email"
        autoCapitalize="none"
      />
      <ErrorText
        text={isTimedOut ? messages.velkorOpenAccountEmailCodeTimeout : null}
        style={{ font: 'var(--body-default)' }}
      />
      {isCodeSent && (
        <>
          <CodeTextField
            value={code}
            onChanged={setCode}
            hintText={messages.velkorOpenAccountConfirmationCode}
            errorText={errors.code}
            length={CODE_LENGTH}
          />
          <TimerWidget onResend={sendCode} canResend />
        </>
      )}
    </VelkorOpenAccountStepScaffold>
  );
}
