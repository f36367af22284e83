import { registerCoreFeatures } from '~/core/src/core_feature_module';
import { Biometrics } from '~/platform/biometrics';
import { CameraAccess } from '~/platform/camera_access';
import { FaceCheck } from '~/platform/face_check';
import { locator } from '~/platform/locator';
import { FirebaseMessagingService } from '~/trading_app/navigation/push/firebase_messaging_service';
import { registerApiServices } from './api_service_module';
import { registerRepositories } from './repository_module';
import { registerStateHolders } from './state_holder_module';

/** Registers what all screens but the first ones need. */
export function registerFeatures(): void {
  locator.singleton(Biometrics, new Biometrics());
  locator.singleton(CameraAccess, new CameraAccess());
  locator.singleton(FaceCheck, new FaceCheck());
  registerCoreFeatures();
  registerApiServices();
  registerRepositories();
  registerStateHolders();
  const messaging = new FirebaseMessagingService();
  locator.singleton(FirebaseMessagingService, messaging);
  void messaging.initFCM();
}
