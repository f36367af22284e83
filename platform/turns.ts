/** Lets one step that takes time end, well or not, before the next begins. */
export class Turns {
  private last: Promise<unknown> = Promise.resolve();

  take<T>(step: () => Promise<T>): Promise<T> {
    const turn = this.last.then(step, step);
    this.last = turn;
    return turn;
  }
}
