import { boolean, list, object, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** An address that the partner broker suggests for what the client types. */
export class Suggestion extends record('Suggestion', {
  value: text('value'),
  /** With region and postal code. */
  unrestrictedValue: text('unrestricted_value'),
  /** The parts of the address by name. */
  data: object('data'),
  /** The client says that the address has no street. */
  streetNotRequired: boolean('streetNotRequired').or(false),
}) {
  get title(): string {
    return this.unrestrictedValue ?? this.value ?? '';
  }

  get isHouse(): boolean {
    return this.has('house');
  }

  get hasStreet(): boolean {
    return this.has('street');
  }

  get hasPostalCode(): boolean {
    return this.has('postal_code');
  }

  get streetNotSpecified(): boolean {
    return !this.hasStreet && !this.streetNotRequired;
  }

  private has(part: string): boolean {
    return (this.data?.[part] ?? null) !== null;
  }
}

export class SuggestionList extends record('SuggestionList', {
  suggestions: list('suggestions', Suggestion),
}) {}
