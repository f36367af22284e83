/** Safari does not tell when it is idle. */
const whenIdle: (act: () => void) => void = globalThis.requestIdleCallback ?? setTimeout;

/**
 * Fetches the screens that the user is likely to open next, one by one, while the app has nothing else to do. What
 * fails here fails again when the page is opened, and is told then.
 */
export function preload(...[next, ...others]: readonly { page: { load(): Promise<unknown> } }[]): void {
  if (next === undefined) return;
  whenIdle(async () => {
    await next.page.load().catch(() => {});
    preload(...others);
  });
}
