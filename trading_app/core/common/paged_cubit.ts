import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { value } from '~/platform/fields';
import type { Values } from '~/platform/record';
import { SessionCubit } from './session_cubit';
import { isSeeking, seeking, settled } from './settled';

/** How many pages `refresh` loads at most: a long history would take too many requests. */
const RENEWED = 10;

/** The fields of a state that holds a list page by page: `record('OrdersState', { ...paged<OrderModel>(), … })`. */
export const paged = <T>() => ({
  items: value<readonly T[]>([]),
  /** The status of loading the first page. */
  status: value<StateStatus>('initial'),
  /** Why the latest load failed. */
  message: value<string | null>(null),
  currentPage: value(1),
  hasMore: value(true),
  isLoadingMore: value(false),
  totalCount: value<number | null>(null),
  /** The list may lack what the client has just done, and will be loaded again. */
  isStale: value(false),
});

type Page<T> = Values<ReturnType<typeof paged<T>>>;

export interface PagedState<T> extends Page<T> {
  copyWith(changes: Partial<Page<T>>): this;
}

/** A list that arrives page by page. */
export abstract class PagedCubit<T, S extends PagedState<T>> extends SessionCubit<S> {
  constructor(first: S) {
    super(first);
    this.listen(settled, () => this.isOfClient && this.refresh());
    // Loads again while the list may lack what the client has just done: a client who misses it would do it again. Each
    // load waits for the previous one, since a newer request would make a slow answer stale.
    this.listen(seeking, () => this.state.isStale && this.once('search', () => this.refresh(1)));
  }

  /** Takes a page's number, counted from 1. */
  protected abstract loadPage(page: number): Promise<PaginatedList<T>>;

  /** The entry's identifier. Of entries with the same one, only the newest is listed. */
  protected abstract idOf(item: T): unknown;

  /** Entries without an identifier are told apart by their text. */
  private keyOf(item: T): unknown {
    return this.idOf(item) ?? String(item);
  }

  /** Whether what the client does changes the list. */
  protected get isOfClient(): boolean {
    return true;
  }

  private get isStale(): boolean {
    return this.isOfClient && isSeeking();
  }

  /** Loads the first page in place of all that is there. */
  get(): Promise<void> {
    this.dropLoad('renewal');
    this.changePage({ status: 'loading', message: null, isLoadingMore: false });
    return this.fetchPage(1);
  }

  /**
   * Reloads the pages of the list, `most` of them at most. The old entries stay meanwhile, and when that fails.
   */
  async refresh(most = RENEWED): Promise<void> {
    const { status, currentPage } = this.state;
    if (status === 'initial' || status === 'loading') return;
    const pages = Array.from({ length: Math.min(currentPage, most) }, (_, index) => this.loadPage(index + 1));
    await this.launch(Promise.all(pages), {
      load: 'renewal',
      resultData: (renewed) => {
        const items = renewed.flatMap((page) => page.items);
        const { hasNext, totalCount } = (renewed.at(-1) as PaginatedList<T>).meta;
        const hasFurther = this.state.currentPage > renewed.length;
        const further = hasFurther ? this.merged(this.state.items, items) : [];
        this.changePage({
          items: this.merged(items, further),
          status: 'success',
          message: null,
          hasMore: hasFurther ? this.state.hasMore : hasNext,
          totalCount,
          isStale: this.isStale,
        });
      },
      errorData: (message) => this.state.isStale && !this.isStale && this.changePage({ message, isStale: false }),
    });
  }

  async loadMore(): Promise<void> {
    const { hasMore, isLoadingMore, status, currentPage } = this.state;
    if (!hasMore || isLoadingMore || status === 'loading') return;
    this.changePage({ message: null, isLoadingMore: true });
    await this.fetchPage(currentPage + 1);
  }

  /**
   * Puts an entry from a stream in the place of its former version, or at the end. `renew` may join the two versions,
   * or answer with undefined to leave the list as it is.
   */
  update(item: T, renew: (known: T | undefined) => T | undefined = () => item): void {
    this.amend((state) => {
      const renewed = renew(state.items.find((one) => this.keyOf(one) === this.keyOf(item)));
      if (renewed === undefined) return state;
      return state.copyWith({ items: this.merged(state.items, [renewed]) } as Partial<Page<T>>);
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
          isStale: this.isStale,
        });
      },
      errorData: (message) => {
        this.changePage(isFirst ? { status: 'error', message } : { message, isLoadingMore: false });
      },
    });
  }
}
