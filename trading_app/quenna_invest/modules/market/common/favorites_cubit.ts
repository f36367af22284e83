import type { WatchlistModel } from '~/core/src/common/data/models/watchlist/watchlist_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { steadyNow } from '~/platform/steady_clock';
import { Turns } from '~/platform/turns';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { SETTLING } from '~/trading_app/core/common/settled';

/** The name by which the broker knows the list. */
const NAME = 'favorites';

type Symbols = readonly string[];

export class FavoritesState extends record('FavoritesState', {
  watchlistId: value<Id | null>(null),
  /** The `id`s of the instruments in the order in which they were added; null until they are known. */
  symbols: value<Symbols | null>(null),
}) {
  has(symbol: string | null): boolean {
    return symbol !== null && (this.symbols?.includes(symbol) ?? false);
  }
}

/**
 * The client's favourite instruments, as the broker last confirmed them: one list for all screens. If a request fails,
 * so does its operation, and the list stays as it was.
 */
export class FavoritesCubit extends SessionCubit<FavoritesState> {
  private readonly api = sl(MainApiService);
  /** Each change sends the whole list: in a race, one would undo the other. */
  private readonly turns = new Turns();
  private readAt = Number.NEGATIVE_INFINITY;
  private editedAt = Number.NEGATIVE_INFINITY;

  constructor() {
    super(new FavoritesState());
  }

  load(): Promise<void> {
    const askedAt = steadyNow();
    return this.inTurn(async () => {
      // Several pages may ask at about the same time: one answer serves them all.
      if (this.readAt < askedAt) await this.read();
    });
  }

  add(symbol: string): Promise<void> {
    return this.edit((symbols) => (symbols.includes(symbol) ? symbols : [...symbols, symbol]));
  }

  remove(...removed: Symbols): Promise<void> {
    return this.edit((symbols) => symbols.filter((symbol) => !removed.includes(symbol)));
  }

  private edit(make: (symbols: Symbols) => Symbols): Promise<void> {
    return this.inTurn(async () => {
      // Another device may have changed the same list.
      await this.read();
      const { watchlistId, symbols: known } = this.state;
      if (watchlistId === null) throw new Error('The list of favourites has no identifier');
      const symbols = make(known ?? []);
      await this.api.updateWatchlist(watchlistId, { name: NAME, symbols });
      this.editedAt = steadyNow();
      this.change({ symbols });
    });
  }

  /**
   * Reads nothing soon after a change: the broker may still answer without it, and the next change, which sends the
   * whole list, would undo it.
   */
  private async read(): Promise<void> {
    const { watchlistId: known } = this.state;
    if (known !== null && steadyNow() - this.editedAt < SETTLING) return;
    const kept = known === null ? null : await this.api.getWatchlistById(known);
    const { watchlistId, symbols } = kept ?? (await this.find());
    this.readAt = steadyNow();
    this.change({ watchlistId, symbols });
  }

  private async find(): Promise<WatchlistModel> {
    const lists = await this.api.getWatchlists();
    const listed = lists.find(({ name }) => name === NAME);
    if (listed?.watchlistId === null) return listed;
    return (listed && (await this.api.getWatchlistById(listed.watchlistId))) ?? this.create();
  }

  private async create(): Promise<WatchlistModel> {
    const created = await this.api.createWatchlist({ name: NAME, symbols: [] });
    this.editedAt = steadyNow();
    return created;
  }

  /** Refuses a step if the client has signed out before its turn: it would change the next client's list. */
  private inTurn(step: () => Promise<void>): Promise<void> {
    const lasts = SessionEnd.watch();
    return this.turns.take(async () => {
      if (!lasts()) throw new StaleAnswer();
      await step();
    });
  }
}
