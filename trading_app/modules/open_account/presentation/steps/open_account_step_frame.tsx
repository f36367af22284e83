import type { ComponentProps } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { StepScaffold } from '~/trading_app/core/widgets/step_scaffold';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { openAccountSteps } from '~/trading_app/modules/open_account/presentation/cubits/open_account_state';

type StepProps = Omit<ComponentProps<typeof StepScaffold>, 'appBarTitle' | 'stepCount' | 'stepIndex'>;

/** The frame of every step on the way to an account at the partner broker. */
export function OpenAccountStepFrame(step: StepProps) {
  const { openingAccount } = useMessages();
  const stepIndex = useStateOf(useProvided(OpenAccountCubit), (state) => openAccountSteps.indexOf(state.step));
  return (
    <StepScaffold appBarTitle={openingAccount} stepCount={openAccountSteps.length} stepIndex={stepIndex} {...step} />
  );
}
