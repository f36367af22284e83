import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { FavoritesCubit } from '~/trading_app/quenna_invest/modules/market/common/favorites_cubit';

export class VelkorFavoritesState extends record('VelkorFavoritesState', {
  status: value<StateStatus>('loading'),
  /** Why the list could not be loaded. */
  message: value(''),
  snapshots: value<readonly SymbolSnapshotModel[]>([]),
  isEditMode: value(false),
  selectedSymbolIds: value<ReadonlySet<string>>(new Set()),
  isRemoving: value(false),
  /** Told once: why something could not be removed. */
  errorText: value(''),
}) {}

/** The client's favourites with their quotes. It follows the list that all screens share. */
export class VelkorFavoritesCubit extends SessionCubit<VelkorFavoritesState> {
  private readonly api = sl(MainApiService);
  private readonly favorites = sl(FavoritesCubit);
  /** Swiped away, but in sight until the row has moved out. */
  private readonly leaving = new Set<string>();

  constructor() {
    super(new VelkorFavoritesState());
    this.listen(this.favorites.changes, ({ state, previous }) => {
      // The first time that the list arrives, `refresh` is waiting for it and loads the quotes.
      if (previous.symbols === null) return;
      this.showFavorites();
      if (state.symbols?.some((symbol) => !previous.has(symbol))) void this.load(this.getSnapshots());
    });
    void this.get();
  }

  async get(): Promise<void> {
    this.change({ status: 'loading' });
    await this.refresh();
  }

  /** Reloads without a loader. */
  async refresh(): Promise<void> {
    if (this.favorites.state.symbols === null) {
      await this.load(this.favorites.load().then(() => this.getSnapshots()));
      return;
    }
    await this.load(this.getSnapshots());
    // The list as it was known is in sight by now. The subscription shows what another device has changed.
    await this.launch(this.favorites.load());
  }

  toggleEditMode(): void {
    this.leaving.clear();
    this.showFavorites();
    this.change({ isEditMode: !this.state.isEditMode, selectedSymbolIds: new Set() });
  }

  toggleSelected(symbol: string): void {
    const selected = new Set(this.state.selectedSymbolIds);
    if (!selected.delete(symbol)) selected.add(symbol);
    this.change({ selectedSymbolIds: selected });
  }

  async removeSelected(): Promise<void> {
    await this.once('remove', async () => {
      this.change({ isRemoving: true });
      const isRemoved = await this.remove(...this.state.selectedSymbolIds);
      this.change({ isRemoving: false });
      if (isRemoved) this.change({ isEditMode: false, selectedSymbolIds: new Set() });
    });
  }

  /** Answers whether it is removed. It stays in sight until `removeLocal`. */
  async removeSingle(symbol: string): Promise<boolean> {
    this.leaving.add(symbol);
    const isRemoved = await this.remove(symbol);
    if (!isRemoved) this.leaving.delete(symbol);
    return isRemoved;
  }

  removeLocal(symbol: string): void {
    this.leaving.delete(symbol);
    this.showFavorites();
  }

  private async getSnapshots(): Promise<readonly SymbolSnapshotModel[]> {
    const { symbols } = this.favorites.state;
    return symbols?.length ? this.api.getSymbolSnapshots({ symbols: symbols.join(',') }) : [];
  }

  private async load(request: Promise<readonly SymbolSnapshotModel[]>): Promise<void> {
    await this.launch(request, {
      load: 'snapshots',
      resultData: (snapshots) => {
        this.change({ status: 'success', snapshots });
        this.showFavorites();
      },
      errorData: (message) => {
        if (this.state.status === 'loading') this.change({ status: 'error', message });
      },
    });
  }

  private async remove(...symbols: readonly string[]): Promise<boolean> {
    const removal = this.favorites.remove(...symbols).then(() => true);
    const isRemoved = await this.launch(removal, {
      errorData: (errorText) => this.tellOnce({ errorText }),
    });
    return isRemoved ?? false;
  }

  /** Hides instruments that are no favourites any more. */
  private showFavorites(): void {
    const isShown = ({ symbol }: SymbolSnapshotModel) =>
      this.favorites.state.has(symbol) || this.leaving.has(symbol ?? '');
    this.change({ snapshots: this.state.snapshots.filter(isShown) });
  }
}
