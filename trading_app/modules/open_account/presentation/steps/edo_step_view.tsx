import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { openFileUrl } from '~/trading_app/core/common/file_downloader';
import { DocumentList } from '~/trading_app/core/widgets/document_list';
import { partnerDocuments } from '~/trading_app/modules/open_account/data/partner_documents';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { OpenAccountStepFrame } from './open_account_step_frame';
import styles from './steps.module.css';

/** Has the client agree that SMS codes count as signatures. */
export function EdoStepView() {
  const messages = useMessages();
  const cubit = useProvided(OpenAccountCubit);
  const isLoading = useStateOf(cubit, (state) => state.isLoading);
  const [isRead, setRead] = useState(false);
  const openOffer = () => void openFileUrl(partnerDocuments.documentExchangeOffer());
  return (
    <OpenAccountStepFrame
      title={messages.edoConclusion}
      subtitle={messages.edoAgreementRequirement}
      button={
        <AppButton
          text={messages.confirm}
          isLoading={isLoading}
          onPressed={isRead ? () => void cubit.createClient() : undefined}
        />
      }
    >
      <p className={styles.text}>{messages.edoOfferText}</p>
      <DocumentList documents={[{ title: messages.edoOffer, onOpened: openOffer }]} />
      <AppCheckboxButton value={isRead} onChanged={setRead} label={messages.offerAgreementAcknowledgement} />
    </OpenAccountStepFrame>
  );
}
