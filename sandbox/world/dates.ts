export const MINUTE = 60_000;
export const DAY = 24 * 60 * MINUTE;

export function now(): string {
  return new Date().toISOString();
}

/** The moment so many days before now, which may be a fraction or negative. */
export function daysAgo(days: number): string {
  return new Date(Date.now() - days * DAY).toISOString();
}

/** On a working day so many days before now, while banks and exchanges are open. */
export function officeHour(days: number, next: () => number): string {
  const day = new Date(Date.now() - days * DAY);
  const weekend = [2, 0, 0, 0, 0, 0, 1][day.getUTCDay()] ?? 0;
  return new Date(Date.parse(dateOf(+day - weekend * DAY)) + (6 + next() * 8) * 60 * MINUTE).toISOString();
}

/** "2026-12-30" */
export function dateOf(instant: string | number): string {
  return new Date(instant).toISOString().slice(0, 10);
}
