import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { DateTime } from '~/platform/date_time';
import { sl } from '~/platform/locator';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { DateField, earliest } from '~/trading_app/core/widgets/date_field';
import { UpdateLeadRequest } from '~/trading_app/modules/open_account/data/models/update_lead_request/update_lead_request';
import styles from './steps.module.css';

const nobody = {
  lastName: '',
  firstName: '',
  secondName: '',
  passportSeries: '',
  passportNumber: '',
  passportIssueId: '',
  passportIssueDate: '',
  passportIssuedBy: '',
};

const someone = {
  lastName: 'Иванов',
  firstName: 'Иван',
  secondName: '',
  passportSeries: '1234',
  passportNumber: '123456',
  passportIssueId: '111-111',
  passportIssueDate: '29.08.2024',
  passportIssuedBy: 'вавава',
};

interface ChangeUserDataV2BottomSheetProps {
  uid: string;
  onSent: () => void;
}

/** Gives a lead of the development environment, which has no state services, a name and a passport. */
export function ChangeUserDataV2BottomSheet({ uid, onSent }: ChangeUserDataV2BottomSheetProps) {
  const messages = useMessages();
  const [person, setPerson] = useState(nobody);
  const field = (name: keyof typeof nobody, hintText: string) => ({
    hintText,
    value: person[name],
    onChanged: (text: string) => setPerson({ ...person, [name]: text }),
  });

  function send() {
    void launch(sl(BrisolApiService).updateLeadOnlyDev(uid, new UpdateLeadRequest(person)));
    onSent();
  }
  return (
    <div className={`${styles.fields} ${styles.sheet}`}>
      <AppTextField.withClearAll {...field('lastName', messages.surname)} />
      <AppTextField.withClearAll {...field('firstName', messages.name)} />
      <AppTextField.withClearAll {...field('secondName', messages.middleName)} />
      <AppTextField.withClearAll {...field('passportSeries', messages.passportSeries)} />
      <AppTextField.withClearAll {...field('passportNumber', messages.passportNumber)} />
      <AppTextField.withClearAll {...field('passportIssueId', messages.passportIssueId)} />
      <DateField
        {...field('passportIssueDate', messages.passportIssueDate)}
        format="dd.MM.yyyy"
        minDate={earliest}
        maxDate={DateTime.now()}
        initialDate={DateTime.now()}
        onCleared={() => setPerson({ ...person, passportIssueDate: '' })}
      />
      <AppTextField.withClearAll {...field('passportIssuedBy', messages.passportIssuedBy)} />
      <AppButton text={messages.fillOutForm} look="ghost" onPressed={() => setPerson(someone)} />
      <AppButton text={messages.toContinue} onPressed={send} />
    </div>
  );
}
