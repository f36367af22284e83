/** A queue of asynchronous steps that must not race: each begins once the one before has ended, well or not. */
export class Turns {
  private last: Promise<unknown> = Promise.resolve();

  take<T>(step: () => Promise<T>): Promise<T> {
    const turn = this.last.then(step, step);
    this.last = turn;
    return turn;
  }
}
