import { type Observable, Subject } from 'rxjs';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { textForm } from '~/platform/fields';
import { sl } from '~/platform/locator';

/** Every line logged since the app started, or since a client signed out. */
export class LogService {
  private readonly channel = new Subject<string>();

  /** The oldest comes first. */
  readonly logs: string[] = [];
  readonly stream: Observable<string> = this.channel;

  constructor() {
    SessionEnd.stream.subscribe(() => {
      this.logs.length = 0;
    });
  }

  addLog(line: string): void {
    this.logs.push(line);
    this.channel.next(line);
  }
}

/** Logs what happened, under the name of the operation: `l('onConfigUpdated', 'stream error', error)`. */
export function l(tag: string, ...values: readonly unknown[]): void {
  const told = values.filter((value) => value !== null && value !== undefined).map((value) => ` - ${textForm(value)}`);
  sl(LogService).addLog(`-->${tag.padStart(30)}${told.join('')}`);
}
