import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { Biometrics } from '~/platform/biometrics';
import { developerLog } from '~/platform/developer_log';
import { sl, UseCase } from '~/platform/locator';

/** Whether the client unlocks the app by finger or face. */
export class GetUseBiometricsUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);

  execute(): Promise<boolean> {
    return this.appStorage.getUseBiometrics();
  }
}

export class SetUseBiometricsUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);

  execute(isUsed: boolean): Promise<void> {
    return this.appStorage.setUseBiometrics(isUsed);
  }
}

/** Has the phone recognise its user. A failure of the phone counts as somebody else. */
export class AuthenticateUseCase extends UseCase {
  private readonly biometrics = sl(Biometrics);

  async execute(): Promise<boolean> {
    const { signInTitle, biometricHint, connectBiometrics, cancelButton } = CoreL10n.current;
    const prompt = { title: signInTitle, hint: biometricHint, reason: connectBiometrics, cancel: cancelButton };
    try {
      return await this.biometrics.authenticate(prompt);
    } catch (error) {
      developerLog('Biometrics failed', { error });
      return false;
    }
  }
}
