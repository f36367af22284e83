import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';

/** Whether the introduction has been seen; true therefore means that this is not the first run. */
export class GetIsFirstRunUseCase {
  constructor(private readonly appStorage: CoreAppStorage) {}

  execute(): Promise<boolean> {
    return this.appStorage.isOnboardingViewed();
  }
}

export class SetFirstRunUseCase {
  constructor(private readonly appStorage: CoreAppStorage) {}

  execute(): Promise<void> {
    return this.appStorage.setOnboardingViewed();
  }
}
