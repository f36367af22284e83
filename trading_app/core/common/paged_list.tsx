import { type ReactNode, useEffect, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { InfiniteScrollView } from '~/core/src/common/presentation/loaders/infinite_scroll_view';
import { useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { ListLoader, ListMessage } from './list_message';
import type { PagedCubit, PagedState } from './paged_cubit';
import styles from './paged_list.module.css';

/** With fewer entries a list doesn't scroll, and would never ask for its next page. */
const SCROLLING = 6;
/** How many entries are searched for those that `select` shows, until the client asks for more. */
const SEARCHED = 500;

export interface PagedListProps<T, S extends PagedState<T>> {
  cubit: PagedCubit<T, S>;
  /** Picks the entries to show. Without it, all are shown. */
  select?: (state: S) => readonly T[];
  emptyText?: string;
  /** Stands in the place of `emptyText`. */
  empty?: ReactNode;
  children: (items: readonly T[], state: S) => ReactNode;
}

/** Shows a list that arrives page by page and scrolls by itself, or why there is nothing to show. */
export function PagedList<T, S extends PagedState<T>>({
  cubit,
  select = ({ items }) => items,
  emptyText,
  empty = <ListMessage text={emptyText} />,
  children,
}: PagedListProps<T, S>) {
  const state = useStateOf(cubit);
  // A first page that was still loading when the phone fell asleep may never come.
  useLongReturn(() => (cubit.state.status === 'loading' ? cubit.get() : cubit.refresh()));
  const { loadMore } = useMessages();
  const [searched, setSearched] = useState(SEARCHED);
  const { items, status, message, currentPage, hasMore, isLoadingMore, isStale } = state;
  const shown = select(state);
  const isShort = status === 'success' && hasMore && shown.length < SCROLLING;
  // After a page that failed, this waits for a tap on the button, or for a refresh.
  const needsMore = isShort && message === null && items.length < searched;
  // biome-ignore lint/correctness/useExhaustiveDependencies: asks once for each page that has arrived
  useEffect(() => {
    if (needsMore) void cubit.loadMore();
  }, [cubit, needsMore, currentPage]);

  function goOn() {
    setSearched(items.length + SEARCHED);
    void cubit.loadMore();
  }
  // A short list can't be scrolled to load a failed page again, so it has a button.
  const canSearchOn = isShort && !needsMore;
  const searchOn = <AppTextButton text={loadMore} onPressed={goOn} />;
  if (shown.length === 0) {
    if (message !== null) return <ListMessage text={message} onRefresh={() => void cubit.get()} />;
    if (canSearchOn) return <div className={styles.more}>{searchOn}</div>;
    return status === 'success' && !isShort && !isStale ? empty : <ListLoader />;
  }
  return (
    <InfiniteScrollView hasMore={hasMore && !isLoadingMore} onLoadMore={() => void cubit.loadMore()}>
      {isStale && (
        <div className={styles.seeking}>
          <AppLoader />
        </div>
      )}
      {children(shown, state)}
      <div className={styles.end}>{isLoadingMore ? <AppLoader /> : canSearchOn && searchOn}</div>
    </InfiniteScrollView>
  );
}
