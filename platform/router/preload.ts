/** Safari does not tell when it is idle. */
const whenIdle: (act: () => void) => void = globalThis.requestIdleCallback ?? setTimeout;

/**
 * Fetches the screens that the user is likely to open next, one by one, while the app has nothing else to do. Ignores
 * failures: they show when the page is opened.
 */
export function preload(...[next, ...others]: readonly { page: { load(): Promise<unknown> } }[]): void {
  if (next === undefined) return;
  whenIdle(async () => {
    await next.page.load().catch(() => {});
    preload(...others);
  });
}
