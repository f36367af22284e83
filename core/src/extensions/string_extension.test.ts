import { beforeAll, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { XString } from './string_extension';

beforeAll(() => CoreL10n.load('ru'));

it.each([
  ['ann.b+c@mail.example.com', true, false],
  ['ann@mail.ru', true, true],
  ['ann@mail.RU', true, false],
  ['ann@почта.рф', false, false],
  ['ann@mail.рф', false, true],
  ['ann@mail.r', false, false],
  ['ann@mail.ru\n', false, false],
])('tells whether %j is an address, and a Russian one', (text, isAddress, isRussian) => {
  expect([XString.isValidEmail(text), XString.isValidRuEmail(text)]).toEqual([isAddress, isRussian]);
});

it('counts years', () => {
  const words = [0, 1, 2, 4, 5, 11, 12, 14, 21, 22, 111].map((count) => XString.formatYears('Срок', count));
  expect(words.map((text) => text.split(' ').at(-1)).join(' ')).toBe('лет год года года лет лет лет лет год года лет');
  expect(words[1]).toBe('Срок 1 год');
});
