import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { value } from '~/platform/fields';
import { SessionCubit } from './session_cubit';
import { settled } from './settled';

/** What the state of a list holds that arrives page by page: `record('OrdersState', { ...paged<OrderModel>(), … })`. */
export const paged = <T>() => ({
  items: value<readonly T[]>([]),
  /** Of the first page. */
  status: value<StateStatus>('initial'),
  /** Why the latest load failed. */
  message: value<string | null>(null),
  currentPage: value(1),
  hasMore: value(true),
  isLoadingMore: value(false),
  totalCount: value<number | null>(null),
});

interface Page<T> {
  readonly items: readonly T[];
  readonly status: StateStatus;
  readonly message: string | null;
  readonly currentPage: number;
  readonly hasMore: boolean;
  readonly isLoadingMore: boolean;
  readonly totalCount: number | null;
}

export interface PagedState<T> extends Page<T> {
  copyWith(changes: Partial<Page<T>>): this;
}

/** A list that arrives page by page. */
export abstract class PagedCubit<T, S extends PagedState<T>> extends SessionCubit<S> {
  private readonly renewals = settled.subscribe(() => void this.loadAgain());

  /** Takes a page's number, counted from 1. */
  protected abstract loadPage(page: number): Promise<PaginatedList<T>>;

  /** What tells an entry from all others: none is listed twice. */
  protected abstract idOf(item: T): unknown;

  /** One without an identifier is like no other that says something else. */
  private keyOf(item: T): unknown {
    return this.idOf(item) ?? String(item);
  }

  /** Loads the first page in place of all that is there. */
  get(): Promise<void> {
    this.changePage({ status: 'loading', message: null, isLoadingMore: false });
    return this.fetchPage(1);
  }

  /** Learns what is new, or nothing when that fails. All that was loaded stays, and the user where they are. */
  async refresh(): Promise<void> {
    await this.launch(this.loadPage(1), {
      load: 'news',
      resultData: ({ items }) => {
        const all = this.merged(this.state.items, items);
        this.changePage({ items: this.merged(items, all), status: 'success', message: null });
      },
    });
  }

  async loadMore(): Promise<void> {
    const { hasMore, isLoadingMore, status, currentPage } = this.state;
    if (!hasMore || isLoadingMore || status === 'loading') return;
    this.changePage({ message: null, isLoadingMore: true });
    await this.fetchPage(currentPage + 1);
  }

  /** An entry as a stream brings it: in place of the one that it renews, else at the end. */
  update(item: T): void {
    this.amend((state) => state.copyWith({ items: this.merged(state.items, [item]) } as Partial<Page<T>>));
  }

  override close(): void {
    this.renewals.unsubscribe();
    super.close();
  }

  /** Loads the newest entries again, quietly: those that are there may be from before the client's latest change. */
  private async loadAgain(): Promise<void> {
    if (this.state.status === 'initial' || this.state.status === 'loading') return;
    await this.launch(this.loadPage(1), {
      load: 'renewal',
      resultData: ({ items }) => {
        const renewed = new Set(items.map((item) => this.keyOf(item)));
        const older = this.state.currentPage === 1 ? [] : this.state.items;
        const kept = older.filter((item) => !renewed.has(this.keyOf(item)));
        this.changePage({ items: [...items, ...kept], status: 'success', message: null });
      },
    });
  }

  private merged(items: readonly T[], newer: readonly T[]): readonly T[] {
    const merged = new Map(items.map((item) => [this.keyOf(item), item]));
    for (const item of newer) merged.set(this.keyOf(item), item);
    return [...merged.values()];
  }

  private changePage(changes: Partial<Page<T>>): void {
    this.emit(this.state.copyWith(changes));
  }

  private async fetchPage(page: number): Promise<void> {
    const isFirst = page === 1;
    await this.launch(this.loadPage(page), {
      load: 'page',
      resultData: ({ items, meta }) => {
        if (!isFirst && items.length === 0) {
          this.changePage({ hasMore: false, isLoadingMore: false });
          return;
        }
        this.changePage({
          items: this.merged(isFirst ? [] : this.state.items, items),
          status: 'success',
          currentPage: page,
          hasMore: meta.hasNext,
          isLoadingMore: false,
          totalCount: meta.totalCount,
        });
      },
      errorData: (message) => {
        this.changePage(isFirst ? { status: 'error', message } : { message, isLoadingMore: false });
      },
    });
  }
}
