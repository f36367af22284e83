import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { CodeTextField } from '~/core/src/common/presentation/fields/code_text_field';
import { writeNumber } from '~/core/src/common/presentation/formatters/phone_regions';
import { askQuestion } from '~/core/src/common/presentation/sheets/question_dialog';
import { XString } from '~/core/src/extensions/string_extension';
import type { PageRouter } from '~/platform/router/page_router';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useProvided, useReaction, useStateOf } from '~/platform/use_holder';
import { TurnstileController } from '~/trading_app/core/widgets/turnstile_controller';
import { TurnstileView } from '~/trading_app/core/widgets/turnstile_view';
import { TimerWidget } from '~/trading_app/modules/authorization/presentation/otp/timer_widget';
import { PasswordRecoveryRoute, VelkorOpenAccountRoute } from '~/trading_app/navigation/routes';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';
import { VelkorOpenAccountButtons, VelkorOpenAccountStepScaffold } from './velkor_open_account_step_scaffold';

const CODE_LENGTH = 6;

/** Confirms the phone, and tells what the other steps will ask for. */
export function VelkorOpenAccountStep1View() {
  const messages = useMessages();
  const router = useRouter();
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
  useReaction(cubit, ({ passwordRefusal }) => passwordRefusal, changePassword);

  /** Offers to change the password. The client comes back to this step, and goes on with the new one. */
  async function changePassword(reason: string) {
    const text = `${reason}\n\n${messages.velkorOpenAccountPasswordAdvice}`;
    const answers = { change: messages.changePassword, cancel: messages.cancel };
    if ((await askQuestion({ text, answers })) !== 'change') return;
    const onChanged = (page: PageRouter) => void page.popUntil((name) => name === VelkorOpenAccountRoute.page.name);
    void router.push(PasswordRecoveryRoute({ phone: phoneNumber, onChanged }));
  }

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
