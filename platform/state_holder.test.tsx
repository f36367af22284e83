// @vitest-environment happy-dom
import { act, StrictMode } from 'react';
import { expect, it } from 'vitest';
import { value } from './fields';
import { record } from './record';
import { Cubit } from './state_holder';
import { draw } from './testing/page';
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

  signal(): void {
    this.tellOnce({ signal: 'saved' }, { count: this.state.count + 1 });
  }

  same(): void {
    this.emit(this.state.copyWith({}));
  }
}

function Counter({ signals }: { signals: (string | null)[] }) {
  const cubit = useHolder(() => new CounterCubit());
  useReaction(
    cubit,
    ({ signal }) => signal,
    (signal) => signals.push(signal),
  );
  return useStateOf(cubit, ({ count }) => count);
}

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

it('lives as long as its component, also under double mounting, and delivers every emission', async () => {
  const signals: (string | null)[] = [];
  CounterCubit.made = 0;
  await draw(
    <StrictMode>
      <Counter signals={signals} />
    </StrictMode>,
  );
  await act(async () => {
    CounterCubit.latest?.add();
    CounterCubit.latest?.signal();
  });
  expect(signals).toEqual(['saved']);
  expect(document.body.textContent).toBe('2');
  expect(CounterCubit.latest?.state.signal).toBeNull();
  expect(CounterCubit.made).toBe(1);
  expect(CounterCubit.latest?.isClosed).toBe(false);
  await draw(null);
  expect(CounterCubit.latest?.isClosed).toBe(true);
});
