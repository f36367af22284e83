import { CoreL10n } from '~/core/generated/l10n';
import { Biometrics } from '~/platform/biometrics';
import { developerLog } from '~/platform/developer_log';
import { sl, UseCase } from '~/platform/locator';

/** Asks for the user's finger or face. An error of the phone counts as not recognised. */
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
