import { useEffect } from 'react';
import { BehaviorSubject } from 'rxjs';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { useCover } from '~/platform/router/router_view';
import { useLatest } from '~/platform/use_latest';
import styles from './loading_overlay.module.css';

const operations = new BehaviorSubject(0);

/** Covers the whole screen until the operation has ended, well or not. */
export async function withLoadingOverlay<T>(operation: Promise<T>): Promise<T> {
  operations.next(operations.value + 1);
  try {
    return await operation;
  } finally {
    operations.next(operations.value - 1);
  }
}

/** Covers the whole screen for as long as a screen waits. */
export function useLoadingOverlay(isWaiting: boolean): void {
  useEffect(() => {
    if (!isWaiting) return;
    operations.next(operations.value + 1);
    return () => operations.next(operations.value - 1);
  }, [isWaiting]);
}

/** Stands over all pages; meanwhile the back button does nothing. */
export function LoadingOverlay() {
  const isShown = useLatest(operations, () => operations.value > 0);
  useCover(isShown);
  if (!isShown) return null;
  return (
    <div className={styles.veil} aria-busy>
      <AppLoader />
    </div>
  );
}
