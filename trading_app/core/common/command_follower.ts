import { concatMap, filter, firstValueFrom, Subject } from 'rxjs';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import type { Id } from '~/platform/numbers';
import { steadyNow } from '~/platform/steady_clock';
import { within } from '~/platform/within';
import { type WsStrategyCommand, WsStrategyModel } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';
import { followChannel } from './follow_channel';
import { isAnswered } from './is_answered';
import { tellChange } from './settled';

/** How long a request waits for the stream to open, in milliseconds. Sent earlier, its end could be missed (race). */
const LONGEST_OPENING = 2000;
/** How late the stream may tell how a command ended, in milliseconds. */
export const LONGEST_DELAY = 60_000;

/** When the app last stopped waiting for a command without knowing how it ended. */
let silentAt = Number.NEGATIVE_INFINITY;
SessionEnd.stream.subscribe(() => {
  silentAt = Number.NEGATIVE_INFINITY;
});

/** Whether the phone has slept since this moment of `steadyNow`: an order would get the price of hours later. */
export function hasSleptSince(moment: number): boolean {
  return steadyNow() - moment > LONGEST_DELAY;
}

/** What a command is about. Commands for another account or strategy are ignored. */
type Target = Partial<Pick<WsStrategyCommand, 'accountId' | 'strategyId'>>;

/**
 * How a command ended. "silent": the broker accepted it, but did not tell its end in time. "unanswered": nobody knows
 * whether the broker has it.
 */
export type CommandOutcome =
  { readonly status: 'completed' | 'silent' | 'unanswered' } | { readonly status: 'refused'; readonly message: string };

const silent: CommandOutcome = { status: 'silent' };
const unanswered: CommandOutcome = { status: 'unanswered' };

/** Whether a status that is no error means that the command was carried out. */
type IsDone = (status: string | null) => boolean;

/**
 * Messages about an order name an account, but no strategy. When a client leaves a strategy, its assets are sold first:
 * without this, the end of such an order would be taken for the end of leaving.
 */
const isOrder = ({ accountId, strategyId }: WsStrategyCommand) => accountId !== null && strategyId === null;

/**
 * A strategy refused to take the client. Who trades with the same account meanwhile would take this for the end of their
 * order (race), and repeat that.
 */
const isRefusedFollowing = ({ strategyId, status }: WsStrategyCommand) => strategyId !== null && status === 'Error';

const isAbout = (command: WsStrategyCommand, target: Target) =>
  !('strategyId' in target ? isOrder(command) : isRefusedFollowing(command)) &&
  Object.entries(target).every(([name, wanted]) => [null, wanted].includes(command[name as keyof Target]));

/** Asks the broker to do something, and learns from its stream of commands how that ended. */
export class CommandFollower {
  private readonly isDone: IsDone;
  /** Command ids already seen: their late messages would end the next command. Null stands for those without an id. */
  private readonly known = new Set<Id | null>([null]);
  private readonly commands = new Subject<WsStrategyCommand>();
  private isClosed = false;
  private readonly channel = followChannel(['CommandStatusChanged'], WsStrategyModel, ({ command }) => {
    if (command === null) return;
    this.commands.next(command);
    this.known.add(command.commandId);
  });

  constructor({ isDone = (status) => status === 'Completed' }: { isDone?: IsDone } = {}) {
    this.isDone = isDone;
  }

  /**
   * Sends the request once the stream is open, or after a moment without it. Waits for the command's end, but no longer
   * than `patience` milliseconds after the request was answered. Fails when the request is refused, whatever the stream
   * says. Once the follower is closed, it sends nothing more. `isOwn` tells commands apart that the target does not.
   */
  async follow(
    request: () => Promise<unknown>,
    target: Target,
    patience: number,
    isOwn: (command: WsStrategyCommand) => Promise<boolean> = async () => true,
  ): Promise<CommandOutcome> {
    const askedAt = steadyNow();
    await within(LONGEST_OPENING, this.channel.connectWS());
    if (this.isClosed) return silent;
    // Leaving a strategy goes on: its assets may be sold already, and it would buy them again.
    if (!('strategyId' in target) && hasSleptSince(askedAt)) return unanswered;
    const earlier = new Set(this.known);
    const isOwed = steadyNow() - silentAt < LONGEST_DELAY;
    const judge = async (command: WsStrategyCommand) => {
      const outcome = this.outcomeOf(command);
      return outcome !== null && (await isOwn(command)) ? outcome : null;
    };
    let judged: Promise<CommandOutcome | null> = Promise.resolve(null);
    const heard = this.commands.pipe(
      filter((command) => !earlier.has(command.commandId) && isAbout(command, target)),
      concatMap((command) => {
        judged = judge(command);
        return judged;
      }),
      filter((outcome) => outcome !== null),
    );
    const end = firstValueFrom(heard, { defaultValue: silent });
    const silence = (await isAnswered(request())) ? silent : unanswered;
    // Guarded: the refusals of the next client would count as those of a client who signs out while this waits.
    // An end that was heard in time counts, also where `isOwn` takes longer.
    const inTime = async () => (await within(patience, end)) ?? (await judged) ?? silence;
    const outcome = await SessionEnd.guard(inTime());
    const isHeard = outcome.status !== 'silent' && outcome.status !== 'unanswered';
    tellChange({ isHeard });
    if (!isHeard) silentAt = steadyNow();
    // Race: the refusal may belong to the previous command. Clients would repeat an order that was carried out.
    return outcome.status === 'refused' && isOwed ? unanswered : outcome;
  }

  close(): void {
    this.isClosed = true;
    this.channel.disconnect();
    this.commands.complete();
  }

  private outcomeOf({ status, message }: WsStrategyCommand): CommandOutcome | null {
    if (status === 'Error') return { status: 'refused', message: message ?? '' };
    return this.isDone(status) ? { status: 'completed' } : null;
  }
}
