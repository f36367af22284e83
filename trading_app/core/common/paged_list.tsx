import type { ReactNode } from 'react';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { InfiniteScrollView } from '~/core/src/common/presentation/loaders/infinite_scroll_view';
import { useStateOf } from '~/platform/use_holder';
import { ListLoader, ListMessage } from './list_message';
import type { PagedCubit, PagedState } from './paged_cubit';
import styles from './paged_list.module.css';

interface PagedListProps<T, S extends PagedState<T>> {
  cubit: PagedCubit<T, S>;
  emptyText?: string;
  /** Stands there instead of the text when nothing has arrived. */
  empty?: ReactNode;
  /** Draws all that has arrived. */
  children: (items: readonly T[]) => ReactNode;
}

/** Shows a list that arrives page by page and scrolls by itself, or why there is nothing to show. */
export function PagedList<T, S extends PagedState<T>>({ cubit, emptyText, empty, children }: PagedListProps<T, S>) {
  const { items, status, message, hasMore, isLoadingMore } = useStateOf(cubit);
  if (items.length === 0) {
    if (status === 'error') return <ListMessage text={message} onRefresh={() => void cubit.get()} />;
    return status === 'success' ? (empty ?? <ListMessage text={emptyText} />) : <ListLoader />;
  }
  return (
    <InfiniteScrollView hasMore={hasMore && !isLoadingMore} onLoadMore={() => void cubit.loadMore()}>
      {children(items)}
      <div className={styles.end}>{isLoadingMore && <AppLoader />}</div>
    </InfiniteScrollView>
  );
}
