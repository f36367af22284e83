import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { WarningBanner } from '~/trading_app/core/widgets/warning_banner';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { Facts } from './facts';
import { OpenAccountStepFrame } from './open_account_step_frame';
import styles from './steps.module.css';

/** Shows two names for one client: what they told, and what the state services say. */
export function IncorrectStepView() {
  const messages = useMessages();
  const cubit = useProvided(OpenAccountCubit);
  const { esia, requestFullName } = useStateOf(cubit);
  return (
    <OpenAccountStepFrame
      title={messages.invalidData}
      button={
        <>
          <AppButton text={messages.toContinue} onPressed={() => cubit.nextPage()} />
          <AppButton text={messages.back} look="ghostAccent" onPressed={() => cubit.previousPage()} />
        </>
      }
    >
      <WarningBanner text={messages.registrationDataMismatch} />
      <Facts
        facts={[
          [messages.receivedFromGosuslugi, esia?.fullName],
          [messages.providedDuringRegistration, requestFullName],
        ]}
      />
      <p className={styles.text}>{messages.incorrectGosuslugiInfo}</p>
      <p className={styles.text}>{messages.confirmGosuslugiInfo}</p>
    </OpenAccountStepFrame>
  );
}
