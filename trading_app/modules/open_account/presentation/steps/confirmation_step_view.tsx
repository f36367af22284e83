import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { openFileUrl } from '~/trading_app/core/common/file_downloader';
import { DocumentList } from '~/trading_app/core/widgets/document_list';
import { partnerDocuments } from '~/trading_app/modules/open_account/data/partner_documents';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { ChangeUserDataV2BottomSheet } from './change_user_data_bottom_sheet';
import { OpenAccountStepFrame } from './open_account_step_frame';

/** Has the client agree to open the account online. */
export function ConfirmationStepView() {
  const messages = useMessages();
  const cubit = useProvided(OpenAccountCubit);
  const { isLoading, notified, brisolEnv, uid } = useStateOf(cubit);
  const openTerms = () => void openFileUrl(partnerDocuments.openingTerms());
  const edit = () => void showCustomBottomSheet((close) => <ChangeUserDataV2BottomSheet uid={uid} onSent={close} />);
  return (
    <OpenAccountStepFrame
      title={messages.accountOpeningConsent}
      subtitle={messages.onlineAccountOpeningAgreement}
      button={
        <AppButton
          text={messages.toContinue}
          isLoading={isLoading}
          onPressed={() => (notified ? cubit.nextPage() : void cubit.notify())}
        />
      }
    >
      <DocumentList documents={[{ title: messages.onlineAccountOpeningTerms, onOpened: openTerms }]} />
      {brisolEnv === 'dev' && <AppButton text={messages.editUserData} look="tonal" onPressed={edit} />}
    </OpenAccountStepFrame>
  );
}
