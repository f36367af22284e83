import { type Observable, Subject } from 'rxjs';
import { readObject } from './fields';
import { type HttpAnswer, HttpClient, HttpFailure } from './http/client';
import { platformTransport, type Transport } from './http/transport';
import { decodeJson, encodeJson } from './json';
import { preferences } from './preferences';
import { settings } from './settings';

const STORED = 'remoteConfigValues';
const TIMEOUT = 30_000;
const WATCH_INTERVAL = 300_000;

type Values = Readonly<Record<string, string>>;

/** Turns other values than texts into their JSON, so that a switch may be `true` or "true". */
function readValues(json: string): Values {
  const entries = Object.entries(readObject(decodeJson(json))).filter(([, value]) => value !== null);
  return Object.fromEntries(
    entries.map(([key, value]) => [key, typeof value === 'string' ? value : encodeJson(value)]),
  );
}

/**
 * Texts by key that operators change while the app is in use. What was fetched last is active, also after a
 * restart, until the next fetch.
 */
export class RemoteConfig {
  /** Null before the first fetch of all. */
  private values: Values | null = null;
  private running: Promise<void> | null = null;
  private readonly changedKeys = new Subject<ReadonlySet<string>>();

  /** The keys that a fetch changed, told once their new values are active. */
  readonly changes: Observable<ReadonlySet<string>> = this.changedKeys;

  constructor(
    /** False for anything else that arrives in place of a configuration, such as a gateway's own answer. */
    private readonly isConfiguration: (values: Values) => boolean,
    private readonly transport: Transport = platformTransport,
  ) {}

  /** Activates what an earlier run fetched. Ignores what cannot be read, since every start would fail with it. */
  async restore(): Promise<void> {
    const stored = await preferences.getText(STORED);
    try {
      const values = readValues(stored ?? '{}');
      if (this.isConfiguration(values)) this.values = values;
    } catch {}
  }

  /** The empty text for a key without a value. */
  getString(key: string): string {
    return this.values !== null && Object.hasOwn(this.values, key) ? (this.values[key] as string) : '';
  }

  /** Fails when the values cannot be fetched; those fetched before stay active. */
  fetch(): Promise<void> {
    this.running ??= this.fetchNow().finally(() => {
      this.running = null;
    });
    return this.running;
  }

  /** Fetches at intervals while the app is in use, so that changes arrive without a restart. */
  watch(onFailure: (error: unknown) => void): void {
    setInterval(() => {
      if (!document.hidden) this.fetch().catch(onFailure);
    }, WATCH_INTERVAL);
  }

  /**
   * Has to be awaited before the first call to a backend, whose address is among the values. Fetches them only where
   * the app has none yet. When that fails, call this again.
   */
  async ensureValues(): Promise<void> {
    if (this.values === null) await this.fetch();
  }

  private async fetchNow(): Promise<void> {
    const http = new HttpClient({ connectTimeout: TIMEOUT, receiveTimeout: TIMEOUT, transport: this.transport });
    // As a text, since a server of plain files may not know that it is JSON.
    const answer = await http.send({ path: settings().remoteConfigUrl, answerAs: 'text' });
    const previous = this.values;
    const values = this.read(answer);
    this.values = values;
    await preferences.setText(STORED, JSON.stringify(values));
    const changed = Object.keys({ ...previous, ...values }).filter((key) => previous?.[key] !== values[key]);
    if (changed.length > 0) this.changedKeys.next(new Set(changed));
  }

  private read(answer: HttpAnswer): Values {
    try {
      const values = readValues(answer.data as string);
      if (this.isConfiguration(values)) return values;
      throw new TypeError('it leads to no backend');
    } catch (cause) {
      const problem = `The remote configuration is refused: ${(cause as Error).message}`;
      // Without the answer: its text, with the guest token in it, would be shown as a message of the server.
      throw new HttpFailure('badResponse', problem, answer.request, null, { cause });
    }
  }
}
