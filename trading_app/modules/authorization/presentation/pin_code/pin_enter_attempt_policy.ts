import { DateTime } from '~/platform/date_time';

export const TOLERATED_ATTEMPTS = 4;
const LOCK = 15 * 60 * 1000;

/** What wrong PINs lead to. */
export const PinEnterAttemptPolicy = {
  isHardLocked: (lockUntil: DateTime | null): boolean => lockUntil !== null && DateTime.now() < lockUntil,

  /** `attempts` does not count this one. */
  actionForWrongAttempt(attempts: number, lockUntil: DateTime | null): 'incrementAndBackoff' | 'forceLogout' {
    const isTolerated = attempts + 1 <= TOLERATED_ATTEMPTS && !PinEnterAttemptPolicy.isHardLocked(lockUntil);
    return isTolerated ? 'incrementAndBackoff' : 'forceLogout';
  },

  hardLockUntil: (): DateTime => DateTime.now().plus(LOCK),
};
