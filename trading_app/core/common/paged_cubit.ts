import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { value } from '~/platform/fields';
import { SessionCubit } from './session_cubit';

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

interface PagedState<T> extends Page<T> {
  copyWith(changes: Partial<Page<T>>): this;
}

/** A list that arrives page by page. */
export abstract class PagedCubit<T, S extends PagedState<T>> extends SessionCubit<S> {
  /** Counts the loads of the first page, each of which makes everything older worthless. */
  private generation = 0;

  /** Takes a page's number, counted from 1. */
  protected abstract loadPage(page: number): Promise<PaginatedList<T>>;

  /** Loads the first page in place of all that is there. */
  get(): Promise<void> {
    this.generation++;
    this.changePage({ status: 'loading', isLoadingMore: false });
    return this.fetchPage(1);
  }

  async loadMore(): Promise<void> {
    const { hasMore, isLoadingMore, status, currentPage } = this.state;
    if (!hasMore || isLoadingMore || status === 'loading') return;
    this.changePage({ isLoadingMore: true });
    await this.fetchPage(currentPage + 1);
  }

  private changePage(changes: Partial<Page<T>>): void {
    this.emit(this.state.copyWith(changes));
  }

  private async fetchPage(page: number): Promise<void> {
    const { generation } = this;
    const isCurrent = () => generation === this.generation;
    const isFirst = page === 1;
    await this.launch(this.loadPage(page), {
      resultData: ({ items, meta }) => {
        if (!isCurrent()) return;
        if (!isFirst && items.length === 0) {
          this.changePage({ hasMore: false, isLoadingMore: false });
          return;
        }
        this.changePage({
          items: isFirst ? items : [...this.state.items, ...items],
          status: 'success',
          currentPage: meta.currentPage,
          hasMore: meta.hasNext,
          isLoadingMore: false,
          totalCount: meta.totalCount,
        });
      },
      errorData: (message) => {
        if (!isCurrent()) return;
        this.changePage(isFirst ? { status: 'error', message } : { message, isLoadingMore: false });
      },
    });
  }
}
