import type { ComponentProps } from 'react';
import type { PageRouter } from '~/platform/router/page_router';
import { useRouter, useStay } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { OtpWidget } from '~/trading_app/modules/authorization/presentation/otp/otp_widget';
import { ConfirmationCubit } from './confirmation_cubit';
import type { SmsConfirmation } from './sms_confirmation';

type OtpTexts = Pick<
  ComponentProps<typeof OtpWidget>,
  'codeLength' | 'title' | 'subtitle' | 'backButtonId' | 'inputId'
>;

export interface ConfirmationArgs extends Partial<OtpTexts> {
  confirmation: SmsConfirmation;
  /** Leads on from this page. */
  onConfirmed: (router: PageRouter) => void;
}

/** Takes the code that confirms what the client does. They cannot leave while that is under way. */
export function ConfirmationScreen({ confirmation, onConfirmed, codeLength = 6, ...texts }: ConfirmationArgs) {
  const router = useRouter();
  const cubit = useHolder(() => new ConfirmationCubit(confirmation));
  const { isLoading, isActing, error, isConfirmed } = useStateOf(cubit);
  useStay(isActing || isConfirmed);
  useReaction(
    cubit,
    ({ isConfirmed }) => isConfirmed,
    () => onConfirmed(router),
  );
  return (
    <OtpWidget
      {...texts}
      codeLength={codeLength}
      isLoading={isLoading || isConfirmed}
      errorText={error}
      onChanged={() => cubit.clearError()}
      onCompleted={(code) => void cubit.confirm(code)}
      onResend={() => void cubit.resend()}
    />
  );
}
