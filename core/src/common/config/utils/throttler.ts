const INTERVAL = 1000;

/** Runs a call at once and drops the others of the same second; also those of the first. */
export class Throttler {
  private lastRun = Date.now();

  run(action: () => void): void {
    if (Date.now() - this.lastRun <= INTERVAL) return;
    action();
    this.lastRun = Date.now();
  }
}
