import { textIn } from '../languages.ts';
import { daysAgo } from './dates.ts';
import type { Instrument } from './instruments.ts';
import { stories } from './news_data.ts';
import { seeded } from './random.ts';

/** Only companies have news. */
export function newsAbout({ id, name, kind }: Instrument, culture: string) {
  if (kind !== 'Stock') return [];
  const next = seeded(`news ${id}`);
  const first = Math.floor(next() * stories.length);
  return stories.map((_, index) => {
    const { title, text } = stories[(first + index) % stories.length] as (typeof stories)[number];
    const timeStamp = daysAgo(next() + index * 3.5);
    return { title: `${name} — ${textIn(culture, title)}`, text: textIn(culture, text), timeStamp };
  });
}
