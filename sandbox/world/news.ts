import { daysAgo } from './dates.ts';
import type { Instrument } from './instruments.ts';
import { seeded } from './random.ts';

const stories = [
  [
    'results are better than expected',
    'Sales rose by 8% in the last quarter. The company keeps its forecast for the year.',
  ],
  ['analysts raise their target', 'Three of the banks that follow the company see more room for the price.'],
  ['names a new head of finance', 'The post was vacant since the summer. The change takes effect next month.'],
  ['plans to buy back its own shares', 'The programme runs for a year and needs the approval of the shareholders.'],
  ['opens an office in Yerevan', 'Forty people will work there by the end of the year.'],
  ['signs a supply contract for five years', 'The partners did not tell the price.'],
  ['will pay its dividend in two weeks', 'Those who hold the shares on Friday will receive it.'],
] as const;

export function newsAbout({ id, name }: Instrument) {
  const next = seeded(`news ${id}`);
  const first = Math.floor(next() * stories.length);
  return stories.map((_, index) => {
    const [title, text] = stories[(first + index) % stories.length] as (typeof stories)[number];
    return { title: `${name} ${title}`, text, timeStamp: daysAgo(next() + index * 3.5) };
  });
}
