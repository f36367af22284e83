import { useEffect, useEffectEvent } from 'react';
import { longReturns } from './lifecycle';

/** Loads anew what a page shows when the app is back after long. */
export function useLongReturn(reload: () => unknown): void {
  const onReturn = useEffectEvent(() => void reload());
  useEffect(() => {
    const returns = longReturns.subscribe(() => onReturn());
    return () => returns.unsubscribe();
  }, []);
}
