// @vitest-environment happy-dom
import { act, createElement } from 'react';
import { describe, expect, it, vi } from 'vitest';
import { draw } from '~/platform/testing/page';
import { pluralOf } from './intl/plural';
import { CoreL10n, useMessages } from './l10n';

describe('the choice among plural forms', () => {
  const forms = { one: 'one', few: 'few', many: 'many', other: 'other' };

  it.each([
    ['ru', { one: [1, 21, 101], few: [2, 4, 22], many: [0, 5, 11, 12, 14, 111, 112], other: [1.5] }],
    ['en', { one: [1], other: [0, 2, 1.5, 21] }],
    ['hy', { one: [0, 1, 1.5], other: [2, 11, 21] }],
  ] as const)('follows the rules of %s', (language, expected) => {
    for (const [form, counts] of Object.entries(expected)) {
      for (const count of counts) expect(pluralOf(language)(count, forms), `${count}`).toBe(form);
    }
  });

  it('prefers the zero form for 0 and falls back on other', () => {
    const plural = pluralOf('ru');
    expect(plural(0, { zero: 'none', one: 'one', other: 'other' })).toBe('none');
    expect(plural(3, { one: 'one', other: 'other' })).toBe('other');
  });
});

function Stay() {
  return createElement('p', null, useMessages().nDays(2));
}

describe('CoreL10n', () => {
  /** The catalogue as it is when the app starts. */
  async function startAnew() {
    vi.resetModules();
    return (await import('./l10n')).CoreL10n;
  }

  it('refuses to give texts before a language is loaded', async () => {
    const catalogue = await startAnew();
    expect(() => catalogue.current).toThrow('no language is loaded');
  });

  it.each([
    ['ru', 'ru', true],
    ['ru_RU', 'ru', true],
    ['en-gb', 'en', true],
    ['hy_AM', 'hy', true],
    ['de', 'ru', false],
  ])('loads %s as %s', async (locale, language, isSupported) => {
    await CoreL10n.load(locale);
    expect(CoreL10n.current.nDays(2)).toBe({ ru: '2 дня', en: '2 days', hy: '2 օր' }[language]);
    expect(CoreL10n.locale).toBe(language);
    expect(CoreL10n.isSupported(locale)).toBe(isSupported);
  });

  it('stays with the language asked for last when an earlier one arrives after it', async () => {
    const catalogue = await startAnew();
    let arrive = () => {};
    const arrival = new Promise<void>((resolve) => {
      arrive = resolve;
    });
    vi.doMock('./intl/messages_en', async (original) => {
      await arrival;
      return original();
    });
    const english = catalogue.load('en');
    await catalogue.load('hy');
    arrive();
    await english;
    vi.doUnmock('./intl/messages_en');
    expect(catalogue.locale).toBe('hy');
  });

  it('renders components again in the new language', async () => {
    await CoreL10n.load('ru');
    await draw(createElement(Stay));
    expect(document.body.textContent).toBe('2 дня');
    await act(() => CoreL10n.load('en'));
    expect(document.body.textContent).toBe('2 days');
  });
});
