import { useMessages } from '~/core/generated/l10n';
import { ErrorText } from '~/core/src/common/presentation/layout/error_text';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useProvided, useReaction, useStateOf } from '~/platform/use_holder';
import { FaceCaptureCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/face_capture_cubit';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';
import { scrollToPicture } from './passport_photo';
import { VelkorOpenAccountButtons, VelkorOpenAccountStepScaffold } from './velkor_open_account_step_scaffold';
import styles from './velkor_open_account_step5_view.module.css';

/** The liveness check, for which the client looks into the camera. */
export function VelkorOpenAccountStep5View() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useProvided(VelkorOpenAccountCubit);
  const camera = useHolder(() => new FaceCaptureCubit());
  const isLoading = useStateOf(cubit, ({ isLoadingButton }) => isLoadingButton);
  const { face, message, isCameraBlocked, isInitializing } = useStateOf(camera);
  useReaction(
    cubit,
    ({ faceMatchFailed }) => faceMatchFailed,
    () => camera.clear(),
  );
  // The same button now does something else, such as leading to the next step: a double tap would do both.
  useReaction(
    camera,
    ({ face, isCameraBlocked }) => face ?? isCameraBlocked,
    () => router.blockTaps(),
  );

  const [text, onPressed] = face
    ? [messages.next, () => void cubit.submitLivenessResult(face)]
    : [
        isCameraBlocked ? messages.goToSettingsButton : messages.velkorOpenAccountAllowCamera,
        () => void camera.start(),
      ];
  return (
    <VelkorOpenAccountStepScaffold
      stepIndex={4}
      title={messages.velkorOpenAccountStage5Title}
      subtitle={messages.velkorOpenAccountLivenessSubtitle}
      isLoading={isInitializing}
      button={<VelkorOpenAccountButtons text={text} isLoading={isLoading} onPressed={onPressed} />}
    >
      <ErrorText text={message} style={{ font: 'var(--body-default)' }} />
      {face && (
        <img src={`data:image/jpeg;base64,${face.image}`} className={styles.face} alt="" onLoad={scrollToPicture} />
      )}
    </VelkorOpenAccountStepScaffold>
  );
}
