import data, { type Identifier } from '@mdn/browser-compat-data/forLegacyNode';
import type { Page } from 'playwright-core';
import { android } from '../capacitor.config.json';

function isNews({ __compat }: Identifier): boolean {
  const versions = [__compat?.support.webview_android ?? []].flat().map(({ version_added: added }) => added || 'none');
  return !versions.some((version) => Number.parseInt(version.replace('≤', ''), 10) <= android.minWebViewVersion);
}

/** What scripts find in a current browser, but not in the oldest web view that the app supports: owners and names. */
function news(): [string, string][] {
  const types = Object.entries<Identifier>({ ...data.api, ...data.javascript.builtins });
  const members = types.flatMap(([owner, { __compat, ...members }]) =>
    Object.entries<Identifier>(members).map(([name, member]) => ({ owner, name, member })),
  );
  return [...members, ...types.map(([name, member]) => ({ owner: '', name, member }))]
    .filter(({ member }) => isNews(member))
    .map(({ owner, name }) => [owner, name.replace('_static', '')]);
}

/** Takes from the page what the oldest web view lacks. */
export async function growOld(page: Page): Promise<void> {
  await page.addInitScript((names) => {
    const world = globalThis as unknown as Record<string, { prototype?: object } | undefined>;
    for (const [owner, name] of names) {
      const type = owner === '' ? world : world[owner];
      for (const home of [type, type?.prototype]) if (home) Reflect.deleteProperty(home, name);
    }
  }, news());
}
