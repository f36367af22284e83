// @vitest-environment happy-dom
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CountryRepository } from '~/core/src/components/countries/data/repository/country_repository';
import { CountryLocalDataSource } from '~/core/src/components/countries/data/source/countries_source';
import { locator } from '~/platform/locator';
import { preferences } from '~/platform/preferences';
import { CountriesCubit } from './countries_cubit';

const repository = new CountryRepository(new CountryLocalDataSource());
locator.singleton(CountryRepository, repository);

async function loaded(cubit = new CountriesCubit()): Promise<CountriesCubit> {
  await vi.waitFor(() => expect(cubit.state.countries).toHaveLength(241), 10_000);
  return cubit;
}

beforeEach(() => localStorage.clear());

describe('the country to begin with', () => {
  const storedCode = async () => (await repository.getSavedCountry())?.code;

  it('is Armenia as long as none is stored, or none that can be read', async () => {
    for (const stored of [null, '{"code":"RU"}', '']) {
      if (stored !== null) await preferences.setText('country', stored);
      const { selectedCounty } = (await loaded()).state;
      expect(selectedCounty).toMatchObject({ code: 'AM', dialCode: '374', maxLength: 8, flag: '🇦🇲' });
    }
  });

  it('is the one chosen last, brought up to date with the table', async () => {
    const { countries } = (await loaded()).state;
    const italy = countries.find(({ code }) => code === 'IT');
    await repository.saveCountry(italy?.copyWith({ dialCode: '41', code: 'it' }) as NonNullable<typeof italy>);
    expect((await loaded()).state.selectedCounty).toBe(italy);
    await vi.waitFor(async () => expect(await storedCode()).toBe('IT'), 10_000);
  });

  it('may be one that the table does not know', async () => {
    const [first] = await repository.getCountries();
    await repository.saveCountry(first?.copyWith({ code: 'XX' }) as NonNullable<typeof first>);
    expect((await loaded()).state.selectedCounty?.code).toBe('XX');
  });
});

describe('the search', () => {
  it.each([
    ['ru', ' рос ', 'RU'],
    ['ru', 'США', 'US VI'],
    ['ru', 'united', 'TZ AE GB US'],
    ['en', 'korea', 'KP KR'],
    ['en', 'reunion', 'RE'],
    ['hy', 'Armenia', 'AM'],
    ['en', '+7', 'KZ RU'],
    ['en', '37', 'AD AM BY EE VA LV LT MD MC SM'],
    ['en', '(37 4)', 'AM'],
    ['en', '(am)', 'AM'],
    ['en', '+', ''],
    ['en', '  ', ''],
  ])('in %s finds by "%s": %s', async (language, query, codes) => {
    const cubit = await loaded();
    cubit.onSearch(query, language);
    expect(cubit.state.searchedCountries.map(({ code }) => code).join(' ')).toBe(codes);
  });

  it('answers a query that was typed before the table arrived', async () => {
    const cubit = new CountriesCubit();
    cubit.onSearch('грузия', 'ru');
    await loaded(cubit);
    expect(cubit.state.searchedCountries.map(({ code }) => code)).toEqual(['GE']);
  });
});
