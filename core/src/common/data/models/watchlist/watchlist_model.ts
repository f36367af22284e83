import { dateTime, id, integer, list, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A named list of instruments. */
export class WatchlistModel extends record('WatchlistModel', {
  watchlistId: id('watchlistId'),
  userId: id('userId'),
  userLogin: text('userLogin'),
  priority: integer('priority'),
  name: text('name'),
  /** The `id`s of the instruments. */
  symbols: list('symbols', text()).or([]),
  image: text('image'),
  folder: text('folder'),
  creationDate: dateTime('creationDate'),
  updateDate: dateTime('updateDate'),
  tags: list('tags', text()).or([]),
}) {}
