import type { ComponentProps } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { StepScaffold } from '~/trading_app/core/widgets/step_scaffold';

const STEPS = 8;

/** The frame of every step on the way to an account. */
export function VelkorOpenAccountStepScaffold(
  step: Omit<ComponentProps<typeof StepScaffold>, 'appBarTitle' | 'stepCount'>,
) {
  const { velkorOpenAccountTitle } = useMessages();
  return <StepScaffold appBarTitle={velkorOpenAccountTitle} stepCount={STEPS} {...step} />;
}

type VelkorOpenAccountButtonsProps = Pick<ComponentProps<typeof AppButton>, 'text' | 'onPressed' | 'isLoading'>;

/** What leads on from a step. */
export function VelkorOpenAccountButtons({ onPressed, ...button }: VelkorOpenAccountButtonsProps) {
  function press() {
    closeKeyboard();
    onPressed?.();
  }
  return <AppButton {...button} onPressed={onPressed && press} />;
}
