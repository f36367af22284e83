import type { ComponentProps } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { StepScaffold } from '~/trading_app/core/widgets/step_scaffold';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { openAccountSteps } from '~/trading_app/modules/open_account/presentation/cubits/open_account_state';

type StepProps = Omit<ComponentProps<typeof StepScaffold>, 'appBarTitle' | 'stepCount' | 'stepIndex' | 'isBusy'>;

/** The frame of every step on the way to an account at the partner broker. */
export function OpenAccountStepFrame(step: StepProps) {
  const { openingAccount } = useMessages();
  const { step: name, isLoading: isBusy } = useStateOf(useProvided(OpenAccountCubit));
  const place = { stepCount: openAccountSteps.length, stepIndex: openAccountSteps.indexOf(name) };
  return <StepScaffold appBarTitle={openingAccount} {...place} isBusy={isBusy} {...step} />;
}
