/** A queue of asynchronous steps that must not race: each begins once the previous one has ended or failed. */
export class Turns {
  private last: Promise<unknown> = Promise.resolve();

  take<T>(step: () => Promise<T>): Promise<T> {
    const turn = this.last.then(step, step);
    this.last = turn;
    return turn;
  }
}
