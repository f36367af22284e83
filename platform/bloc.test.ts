import { expect, it, vi } from 'vitest';
import { Bloc } from './bloc';

class Step {
  constructor(readonly name: string) {}
}

class Steps extends Bloc<Step, readonly string[]> {
  constructor() {
    super([]);
    this.on(Step, async ({ name }) => {
      if (name === 'first') this.add(new Step('third'));
      this.emit([...this.state, name]);
      await Promise.resolve();
      this.emit([...this.state, `${name} done`]);
    });
  }
}

it('starts the handlers of events in the order in which they were added', async () => {
  const bloc = new Steps();
  bloc.add(new Step('first'));
  bloc.add(new Step('second'));
  await vi.waitFor(() => expect(bloc.state).toHaveLength(6));
  expect(bloc.state.slice(0, 3)).toEqual(['first', 'third', 'second']);
});
