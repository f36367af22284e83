import { instrumentLines } from './instruments_data.ts';

type InstrumentKind = 'Stock' | 'ETF' | 'Bond' | 'Future';

export interface Instrument {
  /** The exchange, a colon and the ticker. */
  readonly id: string;
  readonly ticker: string;
  readonly name: string;
  readonly kind: InstrumentKind;
  readonly sector: string;
  /** Accounts trade the instruments of their own market. */
  readonly market: string;
  readonly exchange: string;
  readonly currency: string;
  /** In percent of the face value for a bond. */
  readonly startPrice: number;
}

/** What one bond pays back. */
export const FACE_VALUE = 1000;

function readInstruments(): Instrument[] {
  const found: Instrument[] = [];
  let heading: Pick<Instrument, 'market' | 'exchange' | 'currency' | 'kind' | 'sector'> | null = null;
  for (const line of instrumentLines.split('\n')) {
    const [first = '', second = '', ...rest] = line.split(' ');
    if (first === '#') {
      const [exchange = '', currency = '', kind = '', ...sector] = rest;
      heading = { market: second, exchange, currency, kind: kind as InstrumentKind, sector: sector.join(' ') };
    } else if (heading !== null && first !== '') {
      const id = `${heading.exchange}:${first}`;
      found.push({ ...heading, id, ticker: first, startPrice: Number(second), name: rest.join(' ') });
    }
  }
  return found;
}

export const instruments: readonly Instrument[] = readInstruments();

const byId = new Map(instruments.map((instrument) => [instrument.id, instrument]));

export function findInstrument(id: string): Instrument | null {
  return byId.get(id) ?? null;
}

/** What one unit costs in the instrument's currency. */
export function unitCost({ kind }: Instrument, price: number): number {
  return kind === 'Bond' ? (price / 100) * FACE_VALUE : price;
}
