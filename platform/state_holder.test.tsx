// @vitest-environment happy-dom
import { act, StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { beforeAll, expect, it, vi } from 'vitest';
import { value } from './fields';
import { record } from './record';
import { Bloc, Cubit } from './state_holder';
import { useHolder, useReaction, useStateOf } from './use_holder';

class CounterState extends record('CounterState', { count: value(0), signal: value<string | null>(null) }) {}

class CounterCubit extends Cubit<CounterState> {
  static made = 0;
  static latest: CounterCubit | undefined;

  constructor() {
    super(new CounterState());
    CounterCubit.made++;
    CounterCubit.latest = this;
  }

  add(): void {
    this.emit(this.state.copyWith({ count: this.state.count + 1 }));
  }

  /** Set and reset at once, so that listeners act once. */
  signal(): void {
    this.emit(this.state.copyWith({ signal: 'saved' }));
    this.emit(this.state.copyWith({ signal: null }));
  }

  same(): void {
    this.emit(this.state.copyWith({}));
  }
}

function Counter({ signals }: { signals: (string | null)[] }) {
  const cubit = useHolder(() => new CounterCubit());
  useReaction(cubit, ({ signal }, previous) => signal !== previous.signal && signals.push(signal));
  return useStateOf(cubit, ({ count }) => count);
}

beforeAll(() => vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true));

it('emits only what changed, and nothing once it is closed', () => {
  const cubit = new CounterCubit();
  const counts: number[] = [];
  cubit.stream.subscribe(({ count }) => counts.push(count));
  cubit.add();
  cubit.same();
  cubit.close();
  cubit.add();
  expect(counts).toEqual([1]);
  expect(cubit.state.count).toBe(1);
});

it('starts the handlers of events in the order in which they were added', async () => {
  class Add {
    constructor(readonly step: string) {}
  }
  class Steps extends Bloc<Add, readonly string[]> {
    constructor() {
      super([]);
      this.on(Add, async ({ step }) => {
        if (step === 'first') this.add(new Add('third'));
        this.emit([...this.state, step]);
        await Promise.resolve();
        this.emit([...this.state, `${step} done`]);
      });
    }
  }
  const bloc = new Steps();
  bloc.add(new Add('first'));
  bloc.add(new Add('second'));
  await vi.waitFor(() => expect(bloc.state).toHaveLength(6));
  expect(bloc.state.slice(0, 3)).toEqual(['first', 'third', 'second']);
});

it('lives as long as its component, also under double mounting, and delivers every emission', async () => {
  const signals: (string | null)[] = [];
  CounterCubit.made = 0;
  const container = document.createElement('div');
  const root = createRoot(container);
  await act(async () =>
    root.render(
      <StrictMode>
        <Counter signals={signals} />
      </StrictMode>,
    ),
  );
  await act(async () => {
    CounterCubit.latest?.add();
    CounterCubit.latest?.signal();
  });
  expect(container.textContent).toBe('1');
  expect(signals).toEqual(['saved', null]);
  expect(CounterCubit.made).toBe(1);
  expect(CounterCubit.latest?.isClosed).toBe(false);
  await act(async () => root.unmount());
  expect(CounterCubit.latest?.isClosed).toBe(true);
});
