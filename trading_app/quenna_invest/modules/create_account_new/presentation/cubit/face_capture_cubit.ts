import { CoreL10n } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CameraAccess } from '~/platform/camera_access';
import { developerLog } from '~/platform/developer_log';
import { FaceCheck, type FaceKit } from '~/platform/face_check';
import { value } from '~/platform/fields';
import { lifecycleChanges } from '~/platform/lifecycle';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { settings } from '~/platform/settings';
import { Cubit } from '~/platform/state_holder';
import type { Face } from '~/trading_app/quenna_invest/modules/create_account_new/domain/use_cases/check_face_use_case';

export class FaceCaptureState extends record('FaceCaptureState', {
  isInitializing: value(true),
  /** The client has refused the camera. The next tap asks again, and opens the phone's settings if that fails. */
  isCameraBlocked: value(false),
  /** Stays until another message replaces it. */
  message: value(''),
  face: value<Face | null>(null),
}) {}

/** Runs the liveness check, which takes a picture of the client's face with the phone's camera. */
export class FaceCaptureCubit extends Cubit<FaceCaptureState> {
  private readonly camera = sl(CameraAccess);
  private readonly appStorage = sl(CoreAppStorage);
  private kit: FaceKit | null = null;

  constructor() {
    super(new FaceCaptureState());
    // The client may come back from the phone's settings.
    this.listen(lifecycleChanges, (change) => change === 'resumed' && this.kit && this.checkCamera());
    void this.initialize();
  }

  async start(): Promise<void> {
    const { kit } = this;
    if (kit === null) {
      this.change({ message: this.state.message || CoreL10n.current.velkorOpenAccountCameraNotAvailable });
      return;
    }
    const errorData = (message: string) => this.change({ message });
    await this.once('session', () => launch(this.capture(kit), { errorData }));
  }

  /** Drops a face that does not match the passport's. */
  clear(): void {
    this.change({ face: null });
  }

  private async initialize(): Promise<void> {
    try {
      const serviceUrl = settings().faceServiceUrls[await this.appStorage.getTraderEnv()];
      const language = await this.appStorage.getLocale();
      this.kit = await sl(FaceCheck).load({ serviceUrl, language });
      await this.checkCamera();
    } catch (error) {
      developerLog('The face check cannot start', { error });
      this.change({ message: CoreL10n.current.velkorOpenAccountCameraInitError });
    }
    this.change({ isInitializing: false });
  }

  private async capture(kit: FaceKit): Promise<void> {
    if (!(await this.mayUseCamera())) return;
    const { image, transactionId, isPassed, errorCode } = await kit.startSession();
    const { velkorOpenAccountCameraNotAvailable, velkorOpenAccountLivenessCancelled, velkorOpenAccountLivenessFailed } =
      CoreL10n.current;
    if (errorCode === 'cameraNotPermitted') this.block();
    else if (errorCode === 'unavailable') this.change({ message: velkorOpenAccountCameraNotAvailable });
    else if (errorCode === 'failed') this.change({ message: velkorOpenAccountLivenessFailed });
    else if (!image || !transactionId) this.change({ message: velkorOpenAccountLivenessCancelled });
    else if (isPassed) this.change({ message: '', face: { image, transactionId } });
    else this.change({ message: velkorOpenAccountLivenessFailed });
  }

  private async checkCamera(): Promise<void> {
    const access = await this.camera.state();
    if (access === 'denied') this.block();
    else if (access === 'granted') this.unblock();
  }

  /** Asks each time: the phone may ask again although it says that the client has refused. */
  private async mayUseCamera(): Promise<boolean> {
    const isAllowed = await this.camera.request();
    if (isAllowed) this.unblock();
    else if (this.state.isCameraBlocked) await this.camera.openSettings();
    else this.block();
    return isAllowed;
  }

  private block(): void {
    this.change({ isCameraBlocked: true, message: CoreL10n.current.velkorOpenAccountCameraPermissionSettings });
  }

  private unblock(): void {
    if (this.state.isCameraBlocked) this.change({ isCameraBlocked: false, message: '' });
  }
}
