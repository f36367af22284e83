import { type MouseEvent, type PointerEvent, type PropsWithChildren, type UIEvent, useEffect, useState } from 'react';
import { MOVING } from './base_router';
import { GlobalNavigator } from './global_navigator';
import styles from './read_first.module.css';

/** How long a button has to stand still before it takes a tap, in milliseconds. */
const READING = 800;
/** The same for a page or a sheet that has just begun to open. */
export const UNTIL_READ = MOVING + READING;

/**
 * Put this around buttons that spend money, sign, or close the message about the result:
 *
 *     <ReadFirst>
 *       <AppButton text={buy} onPressed={…} />
 *     </ReadFirst>
 *
 * They take no taps until the user can have read what they agree to. Each tap before that starts the wait again, since
 * a user who keeps tapping has not read the page, even when the taps are slow.
 */
export function ReadFirst({ children }: PropsWithChildren) {
  const [end, setEnd] = useState(() => performance.now() + UNTIL_READ);
  /** The latest `end` that has passed. Until it is the current one, the buttons look switched off. */
  const [reached, setReached] = useState(0);
  useEffect(() => {
    const moves = GlobalNavigator.router?.moves.subscribe(() => setEnd(performance.now() + UNTIL_READ));
    return () => moves?.unsubscribe();
  }, []);
  useEffect(() => {
    const timer = setTimeout(() => setReached(end), end - performance.now());
    return () => clearTimeout(timer);
  }, [end]);

  const isEarly = ({ timeStamp }: UIEvent) => timeStamp < end;
  function onPointerUp(event: PointerEvent) {
    if (isEarly(event) || (event.target as Element).closest(':disabled')) setEnd(event.timeStamp + READING);
  }
  function onClick(event: MouseEvent) {
    if (!isEarly(event) || !event.isTrusted) return;
    event.preventDefault();
    event.stopPropagation();
  }
  return (
    <div
      className={styles.buttons}
      aria-disabled={reached !== end}
      onPointerUpCapture={onPointerUp}
      onClickCapture={onClick}
    >
      {children}
    </div>
  );
}
