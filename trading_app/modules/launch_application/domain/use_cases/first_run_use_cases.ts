import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl, UseCase } from '~/platform/locator';

/** Whether the introduction has been seen; true therefore means that this is not the first run. */
export class GetIsFirstRunUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);

  execute(): Promise<boolean> {
    return this.appStorage.isOnboardingViewed();
  }
}

export class SetFirstRunUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);

  execute(): Promise<void> {
    return this.appStorage.setOnboardingViewed();
  }
}
