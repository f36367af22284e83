import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { DocumentList } from '~/trading_app/core/widgets/document_list';
import { listedDocuments } from '~/trading_app/modules/common/presentation/operation/operation_documents';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { AwaitedOperation } from './awaited_operation';
import { OpenAccountStepFrame } from './open_account_step_frame';

/** Has the client read the contract. */
export function BrokerContractStepView() {
  const messages = useMessages();
  const cubit = useProvided(OpenAccountCubit);
  const operation = useStateOf(cubit, (state) => state.operation);
  const [isAgreed, setAgreed] = useState(false);
  if (operation === null) return <AwaitedOperation onRefresh={() => void cubit.getDocuments()} />;
  return (
    <OpenAccountStepFrame
      title={messages.brokerAndDepositaryContract}
      subtitle={messages.reviewDocumentsForAccountOpening}
      button={<AppButton text={messages.confirm} onPressed={isAgreed ? () => cubit.nextPage() : undefined} />}
    >
      <DocumentList documents={listedDocuments(operation.documents)} />
      <AppCheckboxButton
        value={isAgreed}
        onChanged={setAgreed}
        label={messages.documentsReadAndAgreed}
        style={{ alignItems: 'start', font: 'var(--caption)' }}
      />
    </OpenAccountStepFrame>
  );
}
