import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';

export class GetDevModeUseCase {
  constructor(private readonly appStorage: CoreAppStorage) {}

  execute(): Promise<boolean> {
    return this.appStorage.getDevMode();
  }
}

/** Developer mode stays on once it is. */
export class SetDevModeUseCase {
  constructor(private readonly appStorage: CoreAppStorage) {}

  execute(): Promise<void> {
    return this.appStorage.setDevMode();
  }
}
