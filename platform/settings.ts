import { list, text } from './fields';
import { decodeJson } from './json';
import { record } from './record';

/** What a deployment decides: read at run time, never built in. */
export class Settings extends record('Settings', {
  remoteConfigUrl: text('remoteConfigUrl').required(),
  /** Configured addresses lead to these domains and those below them, or are not used. */
  trustedDomains: list('trustedDomains', text()).required(),
}) {}

let loaded: Settings | null = null;

/** The settings of this run, from `loadSettings` on. */
export function settings(): Settings {
  if (loaded === null) throw new Error('no settings are loaded yet: await loadSettings first');
  return loaded;
}

export async function loadSettings(): Promise<void> {
  const response = await fetch('/settings.json');
  if (!response.ok) throw new Error(`settings.json cannot be read: ${response.status}`);
  readSettings(decodeJson(await response.text()));
}

/** Takes decoded settings; tests give those of `settings.example.json`. */
export function readSettings(json: unknown): void {
  loaded = Settings.fromJson(json);
}
