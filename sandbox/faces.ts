import { type Backend, bodyOf, json } from './backend.ts';
import { Refusal } from './refusal.ts';

/** Stands in for the service that tells a living face from a picture of one. Every picture passes. */
export class Faces {
  private readonly checked = new Set<string>();

  readonly service: Backend = {
    'POST /checks': (request) => {
      if (!bodyOf<{ image: string }>(request).image) throw new Refusal(601, 'There is no face in the picture');
      const transactionId = `face-${this.checked.size + 1}`;
      this.checked.add(transactionId);
      return json({ transactionId, isPassed: true });
    },
  };

  hasChecked(transactionId: string | null): boolean {
    return this.checked.has(transactionId ?? '');
  }
}
