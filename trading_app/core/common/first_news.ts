import { filter, type Observable, race, take, timer } from 'rxjs';
import { list, text } from '~/platform/fields';
import { record } from '~/platform/record';
import { newsIn } from './follow_channel';

/** How long to wait for a message, in milliseconds. */
const PATIENCE = 15_000;

/** A message names one channel, or several. */
class News extends record('News', {
  channel: text('channel'),
  channels: list('channels', text()).or([]),
}) {}

interface WaitingOptions {
  /** Any message counts as news, whatever channel it names. */
  readonly isAnyMeant?: boolean;
}

/**
 * Emits once: when the broker's stream has news in one of the channels, or when none came in time. The connection ends
 * with the subscription.
 */
export function firstNews(names: readonly string[], { isAnyMeant = false }: WaitingOptions = {}): Observable<unknown> {
  const isMeant = ({ channel, channels }: News) =>
    isAnyMeant || names.some((name) => name === channel || channels.includes(name));
  return race(newsIn(names, News).pipe(filter(isMeant)), timer(PATIENCE)).pipe(take(1));
}
