import { type Backend, bodyOf, json } from '../backend.ts';

/** Region and street; a house and a postal code where they are known. */
const addresses = [
  ['г Москва, ул Лесная', '5', '125047'],
  ['г Москва, ул Лесная', '7', '125047'],
  ['г Москва, ул Садовая', '12', '127006'],
  ['г Москва, ул Садовая', null, null],
  ['г Санкт-Петербург, ул Морская', '3', '190000'],
  ['г Санкт-Петербург, ул Морская', '18', null],
  ['г Казань, ул Цветочная', '21', '420012'],
  ['г Новосибирск, пр-кт Речной', '40', '630099'],
  ['Московская обл, деревня Берёзовка', '8', '143000'],
  ['г Екатеринбург, ул Горная', '11', '620014'],
] as const;

const suggestions = addresses.map(([place, house, code]) => {
  const value = house === null ? place : `${place}, д ${house}`;
  const street = place.includes('деревня') ? null : place.split(', ')[1];
  return {
    value,
    unrestricted_value: code === null ? value : `${code}, ${value}`,
    data: { street, house, postal_code: code },
  };
});

/** Finds the addresses that have all the words. */
export const addressRoutes: Backend = {
  'POST /dadata/v1/suggest': (request) => {
    const { query = '', count = 10 } = bodyOf<{ query: string; count: number }>(request);
    const words = query.toLowerCase().split(/[\s,]+/);
    const hasAll = ({ unrestricted_value: text }: { unrestricted_value: string }) =>
      words.every((word) => text.toLowerCase().includes(word));
    return json({ suggestions: query.trim() === '' ? [] : suggestions.filter(hasAll).slice(0, count) });
  },
};
