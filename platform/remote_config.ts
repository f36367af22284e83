import { type Observable, Subject } from 'rxjs';
import { readObject } from './fields';
import { HttpClient } from './http/client';
import { platformTransport, type Transport } from './http/transport';
import { preferences } from './preferences';
import { settings } from './settings';

const STORED = 'remoteConfig';
const TIMEOUT = 30_000;
const WATCH_INTERVAL = 300_000;

type Values = Readonly<Record<string, string>>;

interface Fetched {
  /** Milliseconds since the epoch; 0 before the first fetch of all. */
  readonly at: number;
  readonly values: Values;
}

function readValues(json: unknown): Values {
  const values = readObject(json);
  for (const [key, value] of Object.entries(values)) {
    if (typeof value !== 'string') throw new TypeError(`remote configuration "${key}": expected a text`);
  }
  return values as Values;
}

/**
 * Texts by key that operators change while the app is in use. What was fetched last is active, also after a
 * restart, until the next fetch.
 */
export class RemoteConfig {
  /** Milliseconds from one fetch to the next; a fetch asked for earlier leaves everything as it is. */
  minimumFetchInterval = 0;

  private fetched: Fetched = { at: 0, values: {} };
  private running: Promise<void> | null = null;
  private readonly changedKeys = new Subject<ReadonlySet<string>>();

  /** The keys that a fetch changed, told once their new values are active. */
  readonly changes: Observable<ReadonlySet<string>> = this.changedKeys;

  constructor(private readonly transport: Transport = platformTransport) {}

  /** Activates what an earlier run fetched. */
  async restore(): Promise<void> {
    const stored = await preferences.getText(STORED);
    if (stored !== null) this.fetched = JSON.parse(stored) as Fetched;
  }

  /** The empty text for a key without a value. */
  getString(key: string): string {
    return Object.hasOwn(this.fetched.values, key) ? (this.fetched.values[key] as string) : '';
  }

  /** Fails when the values cannot be fetched; those fetched before stay active. */
  fetch(): Promise<void> {
    this.running ??= this.fetchUnlessRecent().finally(() => {
      this.running = null;
    });
    return this.running;
  }

  /** Fetches now and then while the app is in use, so that changes arrive without anyone asking for them. */
  watch(onFailure: (error: unknown) => void): void {
    setInterval(() => {
      if (!document.hidden) this.fetch().catch(onFailure);
    }, WATCH_INTERVAL);
  }

  /**
   * What has to be awaited before the first call to a backend, whose address is among the values. Waits only when
   * the app has never fetched any, and fails when it cannot; ask again to try again.
   */
  async ensureValues(): Promise<void> {
    if (this.fetched.at === 0) await this.fetch();
  }

  private async fetchUnlessRecent(): Promise<void> {
    const age = Date.now() - this.fetched.at;
    // A negative age means that the phone's clock was set back.
    if (age >= 0 && age < this.minimumFetchInterval) return;
    const http = new HttpClient({ connectTimeout: TIMEOUT, receiveTimeout: TIMEOUT, transport: this.transport });
    const { data } = await http.send({ path: settings().remoteConfigUrl });
    const { values: previous } = this.fetched;
    const values = readValues(data);
    this.fetched = { at: Date.now(), values };
    await preferences.setText(STORED, JSON.stringify(this.fetched));
    const changed = Object.keys({ ...previous, ...values }).filter((key) => previous[key] !== values[key]);
    if (changed.length > 0) this.changedKeys.next(new Set(changed));
  }
}
