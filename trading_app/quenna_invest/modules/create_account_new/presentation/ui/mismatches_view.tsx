import { useState } from 'react';
import { type Messages, useMessages } from '~/core/generated/l10n';
import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DateTime } from '~/platform/date_time';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { DateField, earliest, latest } from '~/trading_app/core/widgets/date_field';
import type { PassportMismatch } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/upload_passport_response';
import {
  areCorrected,
  type CorrectedField,
  correctedField,
} from '~/trading_app/quenna_invest/modules/create_account_new/domain/passport_corrections';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';
import styles from './mismatches_view.module.css';
import { PassportPhoto, usePassportPhoto } from './passport_photo';
import { FormTextField } from './velkor_open_account_fields';
import { VelkorOpenAccountButtons, VelkorOpenAccountStepScaffold } from './velkor_open_account_step_scaffold';

const labels: Readonly<Record<CorrectedField, keyof Messages>> = {
  firstName: 'velkorOpenAccountFirstName',
  lastName: 'velkorOpenAccountLastName',
  middleName: 'velkorOpenAccountMiddleName',
  dateOfBirth: 'velkorOpenAccountDateOfBirth',
  serialNumber: 'velkorOpenAccountSerialNumber',
  issuedBy: 'velkorOpenAccountIssuedBy',
  issueDate: 'velkorOpenAccountDateOfIssue',
  expiryDate: 'velkorOpenAccountDateOfExpiry',
};

/** Whether the client picks the value from a calendar: a typed date could have its day and month swapped. */
function isDate({ parsedValue }: PassportMismatch, field: CorrectedField | null): boolean {
  // The photo may be unreadable just there.
  return NetworkParser.isDateString(parsedValue) || ['dateOfBirth', 'issueDate', 'expiryDate'].includes(field ?? '');
}

interface MismatchCardProps {
  mismatch: PassportMismatch;
  entered: string;
  onChanged: (entered: string) => void;
}

/** One difference, with a field for correcting it. */
function MismatchCard({ mismatch, entered, onChanged }: MismatchCardProps) {
  const messages = useMessages();
  const field = correctedField(mismatch);
  const title = field
    ? (messages[labels[field]] as string)
    : (mismatch.propertyName ?? messages.velkorOpenAccountFieldLabel);
  const parsed = NetworkParser.stringDateToIso(mismatch.parsedValue) ?? '';
  return (
    <AppCard padding="calc(16 * var(--h)) calc(16 * var(--w))" borderRadius={24}>
      <div className={styles.card}>
        <h3 className={styles.title}>{title}</h3>
        <p className={styles.caption}>{messages.velkorOpenAccountDataFromPassport}</p>
        <AppTextField value={parsed} enabled={false} validationEnabled={false} hintText={title} />
        <p className={styles.caption}>{messages.velkorOpenAccountDataYouEntered}</p>
        {isDate(mismatch, field) ? (
          <DateField
            value={entered}
            hintText={title}
            minDate={earliest}
            maxDate={latest}
            initialDate={DateTime.now()}
            onChanged={onChanged}
          />
        ) : (
          <FormTextField value={entered} hintText={title} onChanged={onChanged} />
        )}
      </div>
    </AppCard>
  );
}

/** Lists where the photo of the passport differs from what the client has entered. */
export function MismatchesView({ mismatches }: { mismatches: readonly PassportMismatch[] }) {
  const messages = useMessages();
  const cubit = useProvided(VelkorOpenAccountCubit);
  const isLoading = useStateOf(cubit, ({ isLoadingButton }) => isLoadingButton);
  const [photo, pickPhoto] = usePassportPhoto();
  const [entered, setEntered] = useState(() =>
    mismatches.map(({ enteredValue }) => NetworkParser.stringDateToIso(enteredValue) ?? ''),
  );
  return (
    <VelkorOpenAccountStepScaffold
      stepIndex={3}
      title={messages.velkorOpenAccountStage4Title}
      subtitle={messages.velkorOpenAccountMismatchSubtitle}
      button={
        <VelkorOpenAccountButtons
          text={messages.confirm}
          isLoading={isLoading}
          onPressed={areCorrected(mismatches, entered) ? () => void cubit.confirmMismatches(entered, photo) : undefined}
        />
      }
    >
      {mismatches.map((mismatch, index) => (
        <MismatchCard
          // biome-ignore lint/suspicious/noArrayIndexKey: differences have no id, and keep their places
          key={index}
          mismatch={mismatch}
          entered={entered[index] ?? ''}
          onChanged={(text) => setEntered(entered.with(index, text))}
        />
      ))}
      <AppTextButton text={messages.velkorOpenAccountUploadNewPassport} onPressed={pickPhoto} />
      {photo && <PassportPhoto photo={photo} />}
    </VelkorOpenAccountStepScaffold>
  );
}
