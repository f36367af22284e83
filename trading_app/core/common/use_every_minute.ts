import { useEffect, useReducer } from 'react';

const MINUTE = 60_000;

/** Renders the component again every minute, since what it shows depends on the time. */
export function useEveryMinute(): void {
  const [, lookAgain] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const clock = setInterval(lookAgain, MINUTE);
    return () => clearInterval(clock);
  }, []);
}
