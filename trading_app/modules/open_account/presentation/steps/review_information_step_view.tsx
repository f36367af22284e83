import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { AppHtml } from '~/core/src/common/presentation/layout/app_html';
import { openOutside } from '~/platform/open_outside';
import { useRouter } from '~/platform/router/router_view';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { openFileUrl } from '~/trading_app/core/common/file_downloader';
import { DocumentList } from '~/trading_app/core/widgets/document_list';
import { listedDocuments } from '~/trading_app/modules/common/presentation/operation/operation_documents';
import { partnerDocuments, riskDeclarations } from '~/trading_app/modules/open_account/data/partner_documents';
import { LeadConfirmations } from '~/trading_app/modules/open_account/domain/lead_confirmations';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { OpenAccountReviewOtpRoute } from '~/trading_app/navigation/routes';
import { AwaitedOperation } from './awaited_operation';
import { InfoCard } from './info_card';
import { OpenAccountStepFrame } from './open_account_step_frame';
import styles from './steps.module.css';

/** Has the client read about the risks, and sign that they have. */
export function ReviewInformationStepView() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useProvided(OpenAccountCubit);
  const { uid, isLoading, operation } = useStateOf(cubit);
  const [isRead, setRead] = useState(false);
  const keyInformation = partnerDocuments.keyInformation();
  const follow = (address: string) => void (address === keyInformation ? openFileUrl(address) : openOutside(address));

  function sign() {
    const page = OpenAccountReviewOtpRoute({
      confirmation: new LeadConfirmations(uid).review(),
      codeLength: 5,
      onConfirmed: (otp) => {
        cubit.nextPage();
        void cubit.getDocuments();
        void otp.pop();
      },
    });
    void router.push(page);
  }

  if (operation === null) return <AwaitedOperation onRefresh={() => void cubit.createReviewDocuments()} />;
  return (
    <OpenAccountStepFrame
      title={operation.name ?? messages.informationAcknowledgement}
      button={
        <AppButton text={messages.getConfirmationCode} isLoading={isLoading} onPressed={isRead ? sign : undefined} />
      }
    >
      <AppHtml
        html={messages.riskAnnouncing(keyInformation, partnerDocuments.regulations(), partnerDocuments.tariffs())}
        onLinkTap={follow}
      />
      <h3 className={styles.heading}>{messages.pleaseReviewOtherDocuments}</h3>
      <InfoCard text={messages.riskListNotExhaustive} />
      <DocumentList
        documents={riskDeclarations(messages).map(({ title, address }) => ({
          title,
          onOpened: () => void openFileUrl(address),
        }))}
      />
      <InfoCard text={messages.toContinueYouNeedToSignNotification} />
      {listedDocuments(operation.documents).map(({ onOpened }, index) => (
        <AppTextButton
          // biome-ignore lint/suspicious/noArrayIndexKey: they have no names of their own here
          key={index}
          text={messages.notificationOfFamiliarization}
          onPressed={onOpened}
          style={{ alignSelf: 'start', paddingInline: 0, textAlign: 'start' }}
        />
      ))}
      <AppCheckboxButton
        value={isRead}
        onChanged={setRead}
        label={messages.iConfirmIHaveBeenProvidedAndUnderstand}
        style={{ alignItems: 'start' }}
      />
    </OpenAccountStepFrame>
  );
}
