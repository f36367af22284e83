import { text } from './fields';
import { decodeJson } from './json';
import { record } from './record';

/** What a deployment decides: read at run time, never built in. */
export class Settings extends record('Settings', {
  remoteConfigUrl: text('remoteConfigUrl').required(),
}) {}

export async function loadSettings(): Promise<Settings> {
  const response = await fetch('/settings.json');
  if (!response.ok) throw new Error(`settings.json cannot be read: ${response.status}`);
  return Settings.fromJson(decodeJson(await response.text()));
}
