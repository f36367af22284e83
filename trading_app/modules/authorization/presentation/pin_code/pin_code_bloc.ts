import { CoreL10n } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { Biometrics, type BiometricType } from '~/platform/biometrics';
import { haptics } from '~/platform/haptics';
import { sl } from '~/platform/locator';
import { Cubit } from '~/platform/state_holder';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AuthenticateUseCase } from '~/trading_app/modules/authorization/domain/use_cases/authenticate_use_case';
import { sessionTimeouts } from '~/trading_app/modules/home/domain/session_controller';
import { LogoutUseCase } from '~/trading_app/modules/profile/domain/use_cases/logout_use_case';
import { EntryChecks } from './entry_checks';
import { atRest, PinCodeState, type PinCodeStatus, type PinCodeType } from './pin_code_state';
import { PinEnterAttemptPolicy, TOLERATED_ATTEMPTS } from './pin_enter_attempt_policy';

export const PIN_LENGTH = 4;
/** Lets the last dot be seen before the next step. */
const PAUSE = 50;
/** In milliseconds. After a refusal, digits that follow each other faster than this still belong to the refused PIN. */
const SAME_RUN = 500;

const loading = { kind: 'loading' } as const;

export type Digit = '0' | '1' | '2' | '3' | '4' | '5' | '6' | '7' | '8' | '9';
export type PinKey = Digit | 'backspace' | 'biometrics' | 'system_back';

/** The PIN: choosing it, and unlocking the app with it. */
export class PinCodeBloc extends Cubit<PinCodeState> {
  private readonly biometrics = sl(Biometrics);
  private readonly authenticate = sl(AuthenticateUseCase);
  private readonly entryChecks = new EntryChecks();
  private readonly logoutUseCase = sl(LogoutUseCase);
  private readonly appStorage = sl(CoreAppStorage);
  private readonly secureStorage = sl(SecureStorage);
  private readonly isSignedIn = SessionEnd.watch();
  /** Awaited before a PIN is compared: a fast one is typed before the stored PIN and its lock have been read (race). */
  private mayUnlock: Promise<boolean>;
  /** Digits typed until then still belong to the refused PIN: they would shift the next one, and make it wrong too. */
  private refusedRunEnds = 0;
  /**
   * The latest checks since the client was recognised, which may wait for a network for hours. Null where the client has
   * to be recognised first.
   */
  private checks: Promise<unknown> | null = null;

  constructor(pinCodeType: PinCodeType) {
    super(new PinCodeState({ pinCodeType }));
    this.listen(sessionTimeouts, () => this.lockAgain());
    this.mayUnlock = this.initialize();
  }

  private async initialize(): Promise<boolean> {
    if (this.state.pinCodeType !== 'enter') return false;
    await this.readBiometrics(this.biometrics.enrolled());
    try {
      const lockUntil = await this.secureStorage.getPinLockUntil();
      const wrongAttempts = await this.secureStorage.getPinWrongAttempts();
      if (PinEnterAttemptPolicy.isHardLocked(lockUntil) || wrongAttempts > TOLERATED_ATTEMPTS) {
        await this.forceLogout();
        return false;
      }
      const pin = await this.secureStorage.getPinCode();
      this.change({ wrongAttempts, pin: pin ?? '' });
      if (pin) void this.checkBiometry();
      else this.fail(CoreL10n.current.somethingWentWrong);
      return true;
    } catch {
      await this.leave(this.logoutUseCase.execute());
      return false;
    }
  }

  /** Without this, a retry of the checks after hours without a network would let in anybody who picks up the phone. */
  private lockAgain(): void {
    if (this.checks === null) return;
    this.checks = null;
    this.change({ ...atRest, pinCodeType: 'enter' });
    this.mayUnlock = this.initialize();
  }

  onPinPressed(key: PinKey): void {
    if (this.isBusy || this.isOfRefused(key)) return;
    haptics.medium();
    const { pinCodeType, tempPin } = this.state;
    if (key === 'biometrics') {
      void this.setUseBiometrics();
      void this.biometry();
    } else if (key === 'system_back' || (key === 'backspace' && pinCodeType === 'repeat' && tempPin === '')) {
      this.change({ ...atRest, pinCodeType: 'create', pin: '' });
    } else if (key === 'backspace') {
      this.change({ tempPin: tempPin.slice(0, -1) });
    } else {
      void this.addDigit(key);
    }
  }

  /** Whether a PIN is being answered, or the screen is about to close. */
  private get isBusy(): boolean {
    return this.state.status.kind !== 'initial';
  }

  private isOfRefused(key: PinKey): boolean {
    const isTypedOn = /\d/.test(key) && performance.now() < this.refusedRunEnds;
    if (isTypedOn) this.refusedRunEnds = performance.now() + SAME_RUN;
    return isTypedOn;
  }

  private async addDigit(digit: Digit): Promise<void> {
    const { pinCodeType, tempPin } = this.state;
    const entry = tempPin + digit;
    this.change({ tempPin: entry });
    if (entry.length < PIN_LENGTH) return;
    this.change({ status: loading });
    if (pinCodeType === 'enter') {
      if (await this.mayUnlock) await this.unlock(entry);
      return;
    }
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    if (pinCodeType === 'repeat') await this.confirm(entry);
    else this.change({ ...atRest, pinCodeType: 'repeat', pin: entry });
  }

  private async confirm(entry: string): Promise<void> {
    const { pin, wrongAttempts } = this.state;
    if (entry === pin) {
      await launch(this.keep(pin), {
        resultData: () => this.letIn(),
        errorData: (message) => this.fail(message),
      });
    } else if (wrongAttempts < TOLERATED_ATTEMPTS) {
      this.change({ wrongAttempts: wrongAttempts + 1 });
      this.fail(CoreL10n.current.incorrectPinCode);
    } else {
      this.change({ pinCodeType: 'create', pin: '', wrongAttempts: 0 });
      this.fail(CoreL10n.current.createPinCodeAgain);
    }
  }

  private async keep(pin: string): Promise<void> {
    // Race: after a sign-out, this PIN would open the next client's accounts.
    if (!this.isSignedIn()) throw new StaleAnswer();
    // A stale lock, from before this sign-in, would throw the client out again.
    await Promise.all([this.secureStorage.setPinCode(pin), this.secureStorage.clearPinAttemptState()]);
    await this.readBiometrics(this.biometrics.accept());
  }

  private async unlock(entry: string): Promise<void> {
    const isLast = await launch(this.countAttempt(), { errorData: (message) => this.fail(message) });
    if (isLast === undefined) return;
    const { pin, wrongAttempts } = this.state;
    if (entry === pin) {
      this.change({ wrongAttempts: 0 });
      await launch(this.secureStorage.clearPinAttemptState());
      await this.readBiometrics(this.biometrics.accept());
      await this.letIn();
    } else if (isLast) {
      await this.forceLogout();
    } else {
      this.change({ wrongAttempts: wrongAttempts + 1 });
      this.fail(CoreL10n.current.incorrectPinCode);
    }
  }

  /**
   * Tells whether a wrong PIN signs the client out now. Each attempt is stored before the PIN is compared: otherwise
   * ending the app, or a full storage, would give further attempts.
   */
  private async countAttempt(): Promise<boolean> {
    const { wrongAttempts } = this.state;
    const lockUntil = await this.secureStorage.getPinLockUntil();
    await this.secureStorage.setPinWrongAttempts(wrongAttempts + 1);
    return PinEnterAttemptPolicy.actionForWrongAttempt(wrongAttempts, lockUntil) === 'forceLogout';
  }

  private async forceLogout(): Promise<void> {
    await this.leave(this.wipeAndLock());
    // Waits for the next page: a banner on the lock would disappear with it.
    showOverlayError(CoreL10n.current.pinAttemptsExceeded);
  }

  private async wipeAndLock(): Promise<void> {
    await this.logoutUseCase.execute();
    await this.secureStorage.setPinLockUntil(PinEnterAttemptPolicy.hardLockUntil());
  }

  /** Leaves the lock even where `wipe` fails. */
  private async leave(wipe: Promise<void>): Promise<void> {
    this.change({ ...atRest, status: loading });
    await launch(wipe);
    this.change({ status: { kind: 'logout' } });
  }

  async logout(): Promise<void> {
    this.change({ status: loading });
    await launch(this.logoutUseCase.execute(), {
      resultData: () => this.change({ status: { kind: 'logout' } }),
      errorData: (message) => this.fail(message),
    });
  }

  private async readBiometrics(types: Promise<readonly BiometricType[]>): Promise<void> {
    await launch(types, { resultData: (biometricTypes) => this.change({ biometricTypes }) });
  }

  private async checkBiometry(): Promise<void> {
    const isUsed = await launch(this.appStorage.getUseBiometrics());
    if (isUsed && this.state.hasBiometrics) await this.biometry();
  }

  private async setUseBiometrics(): Promise<void> {
    await launch(this.appStorage.setUseBiometrics(true));
  }

  private async biometry(): Promise<void> {
    if (this.isBusy) return;
    const isRecognised = await this.authenticate.execute();
    // Race: a PIN that was typed meanwhile is being answered already.
    if (isRecognised && this.isSignedIn() && !this.isBusy) await this.letIn();
  }

  checkConnection(): void {
    if (!this.isBusy && this.checks !== null) void this.letIn(this.entryChecks.connect());
  }

  private async letIn(checks = this.entryChecks.run()): Promise<void> {
    this.checks = checks;
    this.change({ status: loading });
    const outcome = await checks;
    if (this.checks === checks) this.change(outcome);
  }

  private fail(message: string): void {
    this.refusedRunEnds = performance.now() + SAME_RUN;
    this.tell({ kind: 'error', message });
  }

  /** Tells the screen something once, and makes the keypad ready again. */
  private tell(status: PinCodeStatus): void {
    this.tellOnce({ status }, atRest);
  }
}
