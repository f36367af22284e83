import { useMessages } from '~/core/generated/l10n';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';
import { MismatchesView } from './mismatches_view';
import { PassportPhoto, usePassportPhoto } from './passport_photo';
import { VelkorOpenAccountButtons, VelkorOpenAccountStepScaffold } from './velkor_open_account_step_scaffold';
import styles from './velkor_open_account_step4_view.module.css';

/** Has a photo of the passport compared with what the client has entered. */
export function VelkorOpenAccountStep4View() {
  const cubit = useProvided(VelkorOpenAccountCubit);
  const { mismatches, isFetchingMismatches } = useStateOf(cubit);
  if (isFetchingMismatches) return <CheckingView />;
  // Without the key, the fields would keep what was typed for the previous differences.
  return mismatches.length > 0 ? <MismatchesView key={mismatches.join()} mismatches={mismatches} /> : <UploadView />;
}

function CheckingView() {
  const { velkorOpenAccountStage4Title, velkorOpenAccountCheckingDetails, confirm } = useMessages();
  return (
    <VelkorOpenAccountStepScaffold
      stepIndex={3}
      title={velkorOpenAccountStage4Title}
      button={<VelkorOpenAccountButtons text={confirm} isLoading />}
    >
      <div className={styles.checking}>
        <AppLoader />
        <p>{velkorOpenAccountCheckingDetails}</p>
      </div>
    </VelkorOpenAccountStepScaffold>
  );
}

function UploadView() {
  const messages = useMessages();
  const cubit = useProvided(VelkorOpenAccountCubit);
  const isLoading = useStateOf(cubit, ({ isLoadingButton }) => isLoadingButton);
  const [photo, pickPhoto] = usePassportPhoto();
  return (
    <VelkorOpenAccountStepScaffold
      stepIndex={3}
      title={messages.velkorOpenAccountStage4Title}
      subtitle={messages.velkorOpenAccountUploadDocSubtitle}
      button={
        photo === null ? (
          <VelkorOpenAccountButtons text={messages.velkorOpenAccountUploadDocument} onPressed={pickPhoto} />
        ) : (
          <VelkorOpenAccountButtons
            text={messages.next}
            isLoading={isLoading}
            onPressed={() => void cubit.uploadPassport(photo)}
          />
        )
      }
    >
      <AppTextField
        value=""
        enabled={false}
        validationEnabled={false}
        hintText={messages.velkorOpenAccountDocumentTypeHint}
      />
      {photo && (
        <>
          <PassportPhoto photo={photo} />
          <AppTextButton text={messages.velkorOpenAccountChooseAnotherDocument} onPressed={pickPhoto} />
        </>
      )}
    </VelkorOpenAccountStepScaffold>
  );
}
