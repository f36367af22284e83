import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl, UseCase } from '~/platform/locator';

export class GetDevModeUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);

  execute(): Promise<boolean> {
    return this.appStorage.getDevMode();
  }
}

/** Developer mode stays on once it is. */
export class SetDevModeUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);

  execute(): Promise<void> {
    return this.appStorage.setDevMode();
  }
}
