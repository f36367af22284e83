import { settle } from './settle';

/** Stands in for an operation whose calls take as long as the test wants. */
export class HeldOperation<Given extends readonly unknown[], Result> {
  /** What each call was given, in the order in which they began. */
  readonly given: Given[] = [];
  private readonly endings: ((result: Result | Error) => void)[] = [];

  readonly execute = (...given: Given): Promise<Result> => {
    this.given.push(given);
    return new Promise((resolve, reject) => {
      this.endings.push((result) => (result instanceof Error ? reject(result) : resolve(result)));
    });
  };

  /** Ends one call, and lets everything follow from that. */
  async end(index: number, result: Result | Error): Promise<void> {
    this.endings.at(index)?.(result);
    await settle();
  }
}
