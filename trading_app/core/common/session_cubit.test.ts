import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { value } from '~/platform/fields';
import { HttpFailure, type HttpRequest } from '~/platform/http/client';
import { record } from '~/platform/record';
import { HeldOperation } from '~/platform/testing/held_operation';
import { refusal } from '~/platform/testing/wire';
import { SessionCubit } from './session_cubit';

const phone = vi.hoisted(() => ({ loadAtNextChance: vi.fn() }));
vi.mock('~/platform/lifecycle', () => phone);

class PricesState extends record('PricesState', {
  prices: value<Readonly<Record<string, number>>>({}),
  message: value(''),
}) {}

class PricesCubit extends SessionCubit<PricesState> {
  readonly loading = new HeldOperation<[], Readonly<Record<string, number>>>();
  readonly buying = new HeldOperation<[], string>();

  constructor() {
    super(new PricesState());
  }

  get(): Promise<unknown> {
    return this.launch(this.loading.execute(), {
      load: 'prices',
      resultData: (prices) => this.change({ prices }),
      errorData: (message) => this.change({ message }),
    });
  }

  explain(request: Promise<string>): Promise<unknown> {
    return this.launch(request, { resultData: (message) => this.change({ message }) });
  }

  update(changed: Readonly<Record<string, number>>): void {
    this.amend((state) => state.copyWith({ prices: { ...state.prices, ...changed } }));
  }

  buy(): Promise<string | undefined> {
    return this.once('buy', () => this.buying.execute());
  }
}

let cubit: PricesCubit;

beforeEach(async () => {
  await CoreL10n.load('en');
  cubit = new PricesCubit();
});

it('shows the answer to the newest load, with what a stream brought meanwhile', async () => {
  const answers = [cubit.get(), cubit.get()];
  cubit.update({ A: 9 });
  await cubit.loading.end(1, { A: 1, B: 1 });
  await cubit.loading.end(0, new Error('offline'));
  expect(cubit.state).toEqual(new PricesState({ prices: { A: 9, B: 1 } }));
  expect(await Promise.all(answers)).toEqual([undefined, { A: 1, B: 1 }]);
  void cubit.get();
  await cubit.loading.end(2, { A: 2 });
  expect(cubit.state.prices).toEqual({ A: 2 });
});

it('loads again after a load without an answer, but not after a refusal', async () => {
  void cubit.get();
  await cubit.loading.end(0, refusal(null, 500));
  expect(phone.loadAtNextChance).not.toHaveBeenCalled();
  void cubit.get();
  await cubit.loading.end(1, new HttpFailure('connectionError', '', { path: '/' } as HttpRequest));
  expect(phone.loadAtNextChance).toHaveBeenCalledOnce();
});

it('tells the next client nothing of what ends after the sign-out', async () => {
  const explaining = cubit.explain(Promise.resolve('Your order is filled'));
  SessionEnd.raise();
  expect([await explaining, cubit.state.message]).toEqual([undefined, '']);
});

it('runs an operation once until it has ended, for each client', async () => {
  const first = cubit.buy();
  expect(await cubit.buy()).toBeUndefined();
  SessionEnd.raise();
  const second = cubit.buy();
  await cubit.buying.end(0, 'late');
  expect(await first).toBe('late');
  expect(await cubit.buy()).toBeUndefined();
  await Promise.all([cubit.buying.end(1, new Error('refused')), expect(second).rejects.toThrow('refused')]);
  expect(cubit.buying.given).toHaveLength(2);
  void cubit.buy();
  expect(cubit.buying.given).toHaveLength(3);
});
