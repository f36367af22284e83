import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { useProvided } from '~/platform/use_holder';
import { openFileUrl } from '~/trading_app/core/common/file_downloader';
import { DocumentList } from '~/trading_app/core/widgets/document_list';
import { partnerDocuments } from '~/trading_app/modules/open_account/data/partner_documents';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { OpenAccountStepFrame } from './open_account_step_frame';

/** Has the client confirm the statements that the law requires. */
export function OfferStepView() {
  const messages = useMessages();
  const cubit = useProvided(OpenAccountCubit);
  const [confirmed, setConfirmed] = useState<readonly string[]>([]);
  const statements = [messages.cooperationPurpose, messages.taxResidentStatement, messages.nonPublicOfficialStatement];

  const toggle = (statement: string, isTrue: boolean) =>
    setConfirmed(isTrue ? [...confirmed, statement] : confirmed.filter((other) => other !== statement));
  const { questionnaire, publicOfficials } = partnerDocuments;
  return (
    <OpenAccountStepFrame
      title={messages.dataConfirmation}
      button={
        <AppButton
          text={messages.toContinue}
          onPressed={confirmed.length === statements.length ? () => cubit.nextPage() : undefined}
        />
      }
    >
      {statements.map((statement) => (
        <AppCheckboxButton
          key={statement}
          value={confirmed.includes(statement)}
          onChanged={(isTrue) => toggle(statement, isTrue)}
          label={statement}
          style={{ alignItems: 'start', color: 'var(--text-secondary)', font: 'var(--body-default)' }}
        />
      ))}
      <DocumentList
        documents={[
          { title: messages.questionnaire, onOpened: () => void openFileUrl(questionnaire()) },
          { title: messages.publicOfficialsAndRelativesList, onOpened: () => void openFileUrl(publicOfficials()) },
        ]}
      />
    </OpenAccountStepFrame>
  );
}
