import {
  type MouseEvent,
  type PointerEvent,
  type PropsWithChildren,
  type UIEvent,
  useEffect,
  useRef,
  useState,
} from 'react';
import { Subject } from 'rxjs';
import { MOVING } from './base_router';
import { GlobalNavigator } from './global_navigator';
import styles from './read_first.module.css';

/** How long a button has to stand still before it takes a tap, in milliseconds. */
const READING = 800;
/** The same for a page or a sheet that has just begun to open. */
export const UNTIL_READ = MOVING + READING;
/** Who taps again sooner than this has not read the page, in milliseconds. */
const PAUSE = 700;
/** Emits the time of each tap that came too early. All buttons wait then: a banner may leave from under the finger. */
const hastyTaps = new Subject<number>();

/**
 * Put this around buttons that spend money, sign, or close the message about the result:
 *
 *     <ReadFirst>
 *       <AppButton text={buy} onPressed={…} />
 *     </ReadFirst>
 *
 * They take no taps until the user can have read what they agree to, and stops tapping for a moment.
 */
export function ReadFirst({ children }: PropsWithChildren) {
  const [end, setEnd] = useState(() => performance.now() + UNTIL_READ);
  /** The latest `end` that has passed. Until it is the current one, the buttons look switched off. */
  const [reached, setReached] = useState(0);
  /** Until then, the keyboard comes or goes, and a button slides under the finger. No state: buttons would flicker. */
  const slideEnd = useRef(0);
  useEffect(() => {
    const moves = GlobalNavigator.router?.moves.subscribe(() => setEnd(performance.now() + UNTIL_READ));
    const taps = hastyTaps.subscribe((time) => setEnd((latest) => Math.max(latest, time + PAUSE)));
    const onResized = () => {
      slideEnd.current = performance.now() + MOVING;
    };
    window.visualViewport?.addEventListener('resize', onResized);
    return () => {
      moves?.unsubscribe();
      taps.unsubscribe();
      window.visualViewport?.removeEventListener('resize', onResized);
    };
  }, []);
  useEffect(() => {
    const timer = setTimeout(() => setReached(end), end - performance.now());
    return () => clearTimeout(timer);
  }, [end]);

  const isEarly = ({ timeStamp }: UIEvent) => timeStamp < Math.max(end, slideEnd.current);
  function onPointerUp(event: PointerEvent) {
    if (isEarly(event) || (event.target as Element).closest(':disabled')) hastyTaps.next(event.timeStamp);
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
