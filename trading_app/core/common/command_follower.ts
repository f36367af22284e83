import {
  catchError,
  defer,
  delay,
  filter,
  firstValueFrom,
  map,
  merge,
  of,
  ReplaySubject,
  Subject,
  takeUntil,
  throwError,
  timer,
} from 'rxjs';
import { HttpFailure } from '~/platform/http/client';
import type { Id } from '~/platform/numbers';
import { type WsStrategyCommand, WsStrategyModel } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';
import { followChannel } from './follow_channel';

/** How long a request waits for the stream that will tell of it. */
const LONGEST_OPENING = 2000;

/** What a command is about. One that names another account or strategy is somebody else's. */
type Target = Partial<Pick<WsStrategyCommand, 'accountId' | 'strategyId'>>;

/** How the broker ended what it was asked for. "silent" is no answer in time: it may have been done or not. */
export type CommandOutcome =
  { readonly status: 'completed' | 'silent' } | { readonly status: 'refused'; readonly message: string };

const silent: CommandOutcome = { status: 'silent' };

function outcomeOf({ status, message }: WsStrategyCommand): CommandOutcome | null {
  if (status === 'Completed') return { status: 'completed' };
  return status === 'Error' ? { status: 'refused', message: message ?? '' } : null;
}

const isAbout = (command: WsStrategyCommand, target: Target) =>
  Object.entries(target).every(([name, wanted]) => [null, wanted].includes(command[name as keyof Target]));

function isUnanswered(failure: unknown): boolean {
  return failure instanceof HttpFailure && failure.kind === 'receiveTimeout';
}

/** Asks the broker to do something, and learns from its stream of commands how that ended. */
export class CommandFollower {
  /** Those that the stream has told of. One without an identifier is nobody's. */
  private readonly known = new Set<Id | null>([null]);
  private readonly commands = new Subject<WsStrategyCommand>();
  /** Remembers: what has not been sent by then never is. */
  private readonly closing = new ReplaySubject<void>(1);
  private readonly channel = followChannel('CommandStatusChanged', WsStrategyModel, ({ command }) => {
    if (command === null) return;
    this.commands.next(command);
    this.known.add(command.commandId);
  });

  /**
   * Sends the request once the stream is open, or does not open. Waits for the command's end, but no longer than
   * `patience` milliseconds after the request was accepted. Fails when the request is refused.
   */
  async follow(request: () => Promise<unknown>, target: Target, patience: number): Promise<CommandOutcome> {
    await firstValueFrom(merge(this.channel.connectWS(), timer(LONGEST_OPENING)));
    const earlier = new Set(this.known);
    const end = this.commands.pipe(
      filter((command) => !earlier.has(command.commandId) && isAbout(command, target)),
      map(outcomeOf),
      filter((outcome) => outcome !== null),
    );
    const silence = defer(request).pipe(
      delay(patience),
      // Whoever took the request in without an answer may still have done it.
      catchError((failure) => (isUnanswered(failure) ? of(null) : throwError(() => failure))),
      map(() => silent),
    );
    return firstValueFrom(merge(end, silence).pipe(takeUntil(this.closing)), { defaultValue: silent });
  }

  close(): void {
    this.channel.disconnect();
    this.closing.next();
  }
}
