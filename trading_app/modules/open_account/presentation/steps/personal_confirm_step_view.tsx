import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { Facts } from './facts';
import { OpenAccountStepFrame } from './open_account_step_frame';

/** Has the client check what the contract will say of them. */
export function PersonalConfirmStepView() {
  const messages = useMessages();
  const cubit = useProvided(OpenAccountCubit);
  const { esia, isLoading } = useStateOf(cubit);
  const { birthDate, birthPlace, inn, email, passportAddress } = useStateOf(cubit.personal);
  const [isRight, setRight] = useState(false);
  const { passportSeries: series, passportNumber: number, passportIssueDate: issueDate } = esia ?? {};
  return (
    <OpenAccountStepFrame
      title={messages.checkYourData}
      subtitle={messages.contractBasedOnData}
      button={
        <>
          <AppButton
            id="open_account_screen_personal_confirm_step_continue_button"
            text={messages.toContinue}
            isLoading={isLoading}
            onPressed={isRight ? () => void cubit.saveLead() : undefined}
          />
          <AppButton
            id="open_account_screen_personal_confirm_step_back_button"
            text={messages.back}
            look="ghostAccent"
            onPressed={() => cubit.previousPage()}
          />
        </>
      }
    >
      <Facts
        facts={[
          [messages.fullName, esia?.fullName],
          [messages.dateOfBirth, birthDate && XDateTime.groupFormat(birthDate)],
          [messages.placeOfBirth, birthPlace],
          [messages.passportSeriesAndNumber, series && number && `${series} - ${number}`],
          [messages.passportIssuedBy, esia?.passportIssuedBy],
          [messages.passportIssueDate, issueDate && XDateTime.formatDate(issueDate.toLocal())],
          [messages.departmentCode, esia?.passportIssueId],
          [messages.taxpayerId, inn],
          [messages.registrationAddress, passportAddress.chosen?.unrestrictedValue],
          [messages.email, email],
        ]}
      />
      <AppCheckboxButton value={isRight} onChanged={setRight} label={messages.confirmDataCorrectness} />
    </OpenAccountStepFrame>
  );
}
