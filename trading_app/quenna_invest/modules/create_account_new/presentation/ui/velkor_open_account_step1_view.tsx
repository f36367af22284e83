import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { CodeTextField } from '~/core/src/common/presentation/fields/code_text_field';
import { writeNumber } from '~/core/src/common/presentation/formatters/phone_regions';
import { XString } from '~/core/src/extensions/string_extension';
import { useHolder, useProvided, useReaction, useStateOf } from '~/platform/use_holder';
import { TurnstileController } from '~/trading_app/core/widgets/turnstile_controller';
import { TurnstileView } from '~/trading_app/core/widgets/turnstile_view';
import { TimerWidget } from '~/trading_app/modules/authorization/presentation/otp/timer_widget';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';
import { VelkorOpenAccountButtons, VelkorOpenAccountStepScaffold } from './velkor_open_account_step_scaffold';

const CODE_LENGTH = 6;

/** Confirms the phone, and tells what the other steps will ask for. */
export function VelkorOpenAccountStep1View() {
  const messages = useMessages();
  const cubit = useProvided(VelkorOpenAccountCubit);
  const captcha = useHolder(() => new TurnstileController());
  const { hasToken } = useStateOf(captcha);
  const { step1Phase, phoneNumber, turnstileSiteKey, isLoadingButton: isLoading } = useStateOf(cubit);
  const [code, setCode] = useState('');
  useReaction(
    cubit,
    ({ error }) => error === messages.turnstileFailed && error,
    (error) => captcha.markRejected(error),
  );

  if (step1Phase === 'verificationMessage') {
    const proceed = () => void cubit.proceedFromVerification();
    return (
      <VelkorOpenAccountStepScaffold
        stepIndex={0}
        title={messages.velkorOpenAccountVerification}
        subtitle={messages.velkorOpenAccountVerificationSubtitle}
        button={
          <VelkorOpenAccountButtons
            text={messages.velkorOpenAccountProceed}
            isLoading={isLoading}
            onPressed={proceed}
          />
        }
      />
    );
  }

  function sendCode() {
    setCode('');
    const token = captcha.takeToken();
    if (token !== null) void cubit.sendPhoneCode(token);
  }

  const check = <TurnstileView action="register-phone" controller={captcha} siteKey={turnstileSiteKey} />;
  const isCodeSent = step1Phase === 'codeInput';
  const button = isCodeSent ? (
    <VelkorOpenAccountButtons
      text={messages.next}
      isLoading={isLoading}
      onPressed={code.length === CODE_LENGTH ? () => void cubit.confirmPhoneCode(code) : undefined}
    />
  ) : (
    <VelkorOpenAccountButtons
      text={messages.velkorOpenAccountSendCode}
      isLoading={isLoading}
      onPressed={phoneNumber !== '' && hasToken ? sendCode : undefined}
    />
  );
  return (
    <VelkorOpenAccountStepScaffold
      stepIndex={0}
      title={messages.velkorOpenAccountStep1Title}
      subtitle={messages.velkorOpenAccountStep1Subtitle}
      button={button}
    >
      <AppTextField
        enabled={false}
        validationEnabled={false}
        value={writeNumber(XString.extractDigits(phoneNumber)) ?? phoneNumber}
        hintText={messages.velkorOpenAccountEnterPhoneNumber}
      />
      {isCodeSent ? (
        <>
          <CodeTextField
            value={code}
            onChanged={setCode}
            hintText={messages.velkorOpenAccountEnterConfirmationCode}
            length={CODE_LENGTH}
          />
          <TimerWidget onResend={sendCode} canResend={hasToken} captcha={check} />
        </>
      ) : (
        check
      )}
    </VelkorOpenAccountStepScaffold>
  );
}
