export const MINUTE = 60_000;
export const DAY = 24 * 60 * MINUTE;

export function now(): string {
  return new Date().toISOString();
}

/** The moment so many days before now, which may be a fraction or negative. */
export function daysAgo(days: number): string {
  return new Date(Date.now() - days * DAY).toISOString();
}

/** "2026-12-30" */
export function dateOf(instant: string | number): string {
  return new Date(instant).toISOString().slice(0, 10);
}
