import type { ComponentProps } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { StepScaffold } from '~/trading_app/core/widgets/step_scaffold';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';

const STEPS = 8;

/** The frame of every step on the way to an account. */
export function VelkorOpenAccountStepScaffold(
  step: Omit<ComponentProps<typeof StepScaffold>, 'appBarTitle' | 'stepCount' | 'isBusy'>,
) {
  const { velkorOpenAccountTitle } = useMessages();
  const isBusy = useStateOf(useProvided(VelkorOpenAccountCubit), ({ isLoadingButton }) => isLoadingButton);
  return <StepScaffold appBarTitle={velkorOpenAccountTitle} stepCount={STEPS} isBusy={isBusy} {...step} />;
}

type VelkorOpenAccountButtonsProps = Pick<ComponentProps<typeof AppButton>, 'text' | 'onPressed' | 'isLoading'>;

/** The button that leads on from a step. */
export function VelkorOpenAccountButtons({ onPressed, ...button }: VelkorOpenAccountButtonsProps) {
  function press() {
    closeKeyboard();
    onPressed?.();
  }
  return <AppButton {...button} onPressed={onPressed && press} />;
}
