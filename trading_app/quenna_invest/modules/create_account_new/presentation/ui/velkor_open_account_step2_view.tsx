import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { yearsFromToday } from '~/core/src/common/presentation/calendar/month_calendar';
import { AppMasks } from '~/core/src/common/presentation/formatters/app_masks';
import type { InputFormatter } from '~/core/src/common/presentation/formatters/input_formatter';
import { DateTime } from '~/platform/date_time';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { DateField, earliest, latest } from '~/trading_app/core/widgets/date_field';
import { PassportFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/passport_form_data';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';
import { FormTextField, type TextName, VelkorOpenAccountDropdownField } from './velkor_open_account_fields';
import { VelkorOpenAccountButtons, VelkorOpenAccountStepScaffold } from './velkor_open_account_step_scaffold';

/** Asks for the data in the client's passport. */
export function VelkorOpenAccountStep2View() {
  const messages = useMessages();
  const cubit = useProvided(VelkorOpenAccountCubit);
  const form = useStateOf(cubit, ({ passportData }) => passportData) ?? new PassportFormData();
  const [hadSpaces, setHadSpaces] = useState(false);
  const today = DateTime.now();
  const tomorrow = today.plusDays(1);
  const adult = yearsFromToday(-18);

  const field = (name: TextName<PassportFormData>) => ({
    value: form[name],
    onChanged: (text: string) => cubit.editPassport({ [name]: text }),
  });
  const serialNumberFormatter: InputFormatter = {
    formatEditUpdate(old, typed) {
      setHadSpaces(/\s/.test(typed.text));
      return AppMasks.noBlanks.formatEditUpdate(old, typed);
    },
  };

  return (
    <VelkorOpenAccountStepScaffold
      stepIndex={1}
      title={messages.velkorOpenAccountStage2Title}
      subtitle={messages.velkorOpenAccountFillPassportDetails}
      button={
        <VelkorOpenAccountButtons
          text={messages.next}
          onPressed={form.isComplete ? () => cubit.submitPassportData() : undefined}
        />
      }
    >
      <FormTextField
        {...field('firstName')}
        hintText={messages.velkorOpenAccountFirstName}
        missing={messages.velkorOpenAccountFirstNameRequired}
      />
      <FormTextField
        {...field('lastName')}
        hintText={messages.velkorOpenAccountLastName}
        missing={messages.velkorOpenAccountLastNameRequired}
      />
      <FormTextField {...field('middleName')} hintText={messages.velkorOpenAccountMiddleName} />
      <VelkorOpenAccountDropdownField
        {...field('gender')}
        hintText={messages.velkorOpenAccountGender}
        items={[
          { value: 'male', title: messages.male },
          { value: 'female', title: messages.female },
        ]}
      />
      <DateField
        {...field('dateOfBirth')}
        hintText={messages.velkorOpenAccountDateOfBirth}
        minDate={earliest}
        maxDate={adult}
        initialDate={adult}
      />
      <VelkorOpenAccountDropdownField
        {...field('documentType')}
        hintText={messages.velkorOpenAccountDocumentTypeHint}
        items={[{ value: 'passport', title: messages.velkorOpenAccountPassportOption }]}
      />
      <FormTextField
        {...field('serialNumber')}
        hintText={messages.velkorOpenAccountSerialNumber}
        missing={messages.velkorOpenAccountSerialNumberRequired}
        errorText={hadSpaces ? messages.velkorOpenAccountSerialNumberSpacesNotAllowed : null}
        inputFormatters={[serialNumberFormatter]}
      />
      <FormTextField
        {...field('issuedBy')}
        hintText={messages.velkorOpenAccountIssuedBy}
        missing={messages.velkorOpenAccountIssuedByRequired}
      />
      <DateField
        {...field('issueDate')}
        hintText={messages.velkorOpenAccountDateOfIssue}
        minDate={earliest}
        maxDate={today}
        initialDate={today.plusDays(-1)}
      />
      <DateField
        {...field('expiryDate')}
        hintText={messages.velkorOpenAccountDateOfExpiry}
        minDate={tomorrow}
        maxDate={latest}
        initialDate={tomorrow}
      />
    </VelkorOpenAccountStepScaffold>
  );
}
