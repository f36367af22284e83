import { useEffect, useEffectEvent } from 'react';
import { longReturns } from './lifecycle';

/**
 * Calls `reload` when the app is back after more than a minute, or has a network again. After a request without an
 * answer, any return or change of the network is enough.
 */
export function useLongReturn(reload: () => unknown): void {
  const onReturn = useEffectEvent(() => void reload());
  useEffect(() => {
    const returns = longReturns.subscribe(() => onReturn());
    return () => returns.unsubscribe();
  }, []);
}
