import {
  createContext,
  type PropsWithChildren,
  useContext,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
} from 'react';
import { equals } from './equality';
import type { Key } from './locator';
import type { Change, Cubit } from './state_holder';
import { useLatest } from './use_latest';

/** Makes a state holder once for this component, and closes it with the component. */
export function useHolder<H extends { close(): void }>(make: () => H): H {
  const held = useRef<H>(null);
  held.current ??= make();
  const holder = held.current;
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
      // In development StrictMode unmounts and remounts at once: the holder would be closed while it is in use.
      queueMicrotask(() => isMounted.current || holder.close());
    };
  }, [holder]);
  return holder;
}

/** The holder's state, or what `select` takes from it; the component renders again when that changes. */
export function useStateOf<S>(holder: Cubit<S>): S;
export function useStateOf<S, T>(holder: Cubit<S>, select: (state: S) => T): T;
export function useStateOf<S>(holder: Cubit<S>, select: (state: S) => unknown = (state) => state): unknown {
  const selected = useRef<unknown>(undefined);
  return useLatest(holder.changes, () => {
    const next = select(holder.state);
    // Selecting may build a new list each time; an equal one is not a change.
    if (!equals(selected.current, next)) selected.current = next;
    return selected.current;
  });
}

/** What a one-shot value is when there is nothing to tell. */
type Nothing = null | undefined | false | '';

/**
 * Acts on a value of the state: navigates, shows a banner, closes a sheet. Called once whenever the value changes to
 * something; null, false and the empty text are nothing. It hears every emission: an effect would miss what is told
 * once, since React batches two quick states into one render.
 */
export function useReaction<S, T>(
  holder: Cubit<S>,
  select: (state: S) => T,
  react: (value: Exclude<T, Nothing>, state: S) => unknown,
): void {
  const onChange = useEffectEvent(({ state, previous }: Change<S>) => {
    const value = select(state);
    if (value === null || value === undefined || value === false || value === '') return;
    if (!equals(value, select(previous))) react(value as Exclude<T, Nothing>, state);
  });
  useLayoutEffect(() => {
    const subscription = holder.changes.subscribe((change) => onChange(change));
    return () => subscription.unsubscribe();
  }, [holder]);
}

const Provided = createContext<readonly object[]>([]);

/** Hands state holders to the components below. */
export function Provide({ holders, children }: PropsWithChildren<{ holders: readonly object[] }>) {
  const above = useContext(Provided);
  return <Provided value={[...holders, ...above]}>{children}</Provided>;
}

/** The nearest provided holder of the given class. */
export function useProvided<H extends object>(kind: Key<H>): H {
  const holder = useContext(Provided).find((provided) => provided instanceof kind);
  if (holder === undefined) throw new Error(`no ${kind.name} is provided here`);
  return holder as H;
}
