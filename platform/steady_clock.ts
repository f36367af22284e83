declare global {
  /** On the phone `platform/android/PhoneClockPlugin.java`: its time since it was switched on, sleep included. */
  var phoneClock: { now(): number } | undefined;
}

/**
 * Milliseconds by a clock that nobody can set. `Date.now()` jumps when the phone gets the right time, and
 * `performance.now()` stands still while a phone sleeps.
 */
export function steadyNow(): number {
  return globalThis.phoneClock?.now() ?? performance.now();
}
