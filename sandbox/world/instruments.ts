import type { Text } from '../languages.ts';
import { instrumentLines } from './instruments_data.ts';
import { smallCompanyLines } from './small_companies.ts';

type InstrumentKind = 'Stock' | 'ETF' | 'Bond' | 'Future';

export const kindNames: Readonly<Record<InstrumentKind, Text>> = {
  Stock: { ru: 'Акции', en: 'Shares', hy: 'Բաժնետոմսեր' },
  ETF: { ru: 'Фонды', en: 'Funds', hy: 'Ֆոնդեր' },
  Bond: { ru: 'Облигации', en: 'Bonds', hy: 'Պարտատոմսեր' },
  Future: { ru: 'Фьючерсы', en: 'Futures', hy: 'Ֆյուչերսներ' },
};

/** The sectors of companies. Funds, bonds and futures have the name of their kind as their sector. */
export const sectorNames: Readonly<Record<string, Text>> = {
  Technology: { ru: 'Технологии', en: 'Technology', hy: 'Տեխնոլոգիաներ' },
  Healthcare: { ru: 'Здравоохранение', en: 'Healthcare', hy: 'Առողջապահություն' },
  Financials: { ru: 'Финансы', en: 'Financials', hy: 'Ֆինանսներ' },
  Energy: { ru: 'Энергетика', en: 'Energy', hy: 'Էներգետիկա' },
  Consumer: { ru: 'Потребительские товары', en: 'Consumer', hy: 'Սպառողական ապրանքներ' },
  Industrials: { ru: 'Промышленность', en: 'Industrials', hy: 'Արդյունաբերություն' },
  Materials: { ru: 'Сырьё и материалы', en: 'Materials', hy: 'Հումք և նյութեր' },
  Telecom: { ru: 'Связь и медиа', en: 'Telecom', hy: 'Կապ և մեդիա' },
  'Real Estate': { ru: 'Недвижимость', en: 'Real Estate', hy: 'Անշարժ գույք' },
  Utilities: { ru: 'Коммунальные услуги', en: 'Utilities', hy: 'Կոմունալ ծառայություններ' },
};

export interface Instrument {
  /** The exchange, a colon and the ticker. */
  readonly id: string;
  readonly ticker: string;
  readonly name: string;
  readonly kind: InstrumentKind;
  readonly sector: Text;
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
  for (const line of `${instrumentLines}${smallCompanyLines}`.split('\n')) {
    const [first = '', second = '', ...rest] = line.split(' ');
    if (first === '#') {
      const [exchange = '', currency = '', kind = '', ...sector] = rest;
      const named = sectorNames[sector.join(' ')] ?? kindNames[kind as InstrumentKind];
      heading = { market: second, exchange, currency, kind: kind as InstrumentKind, sector: named };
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
