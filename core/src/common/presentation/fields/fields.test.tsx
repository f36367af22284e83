// @vitest-environment happy-dom
import { act, useState } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import type { Country } from '~/core/src/common/data/models/country/country';
import { CurrencyInputFormatter } from '~/core/src/common/presentation/formatters/currency_input_formatter';
import { CountriesRoute } from '~/core/src/components/countries/countries_route';
import { CountryRepository } from '~/core/src/components/countries/data/repository/country_repository';
import { CountryLocalDataSource } from '~/core/src/components/countries/data/source/countries_source';
import { CountriesCubit } from '~/core/src/components/countries/presentation/cubit/countries_cubit';
import { locator } from '~/platform/locator';
import { route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { changeUnannounced, draw, tap, typeText } from '~/platform/testing/page';
import { AppTextField, type AppTextFieldProps } from './app_text_field';
import { PasswordTextField } from './password_text_field';
import { PhoneTextField } from './phone_text_field';

beforeEach(() => CoreL10n.load('en'));

const find = <E extends Element>(selector: string) => document.querySelector(selector) as E;

function Held({ onChanged, ...field }: Omit<AppTextFieldProps, 'value'>) {
  const [value, setValue] = useState('');
  const change = (text: string) => {
    setValue(text);
    onChanged?.(text);
  };
  return <AppTextField.withClearAll {...field} value={value} onChanged={change} />;
}

it('formats what is typed, and is emptied by its button', async () => {
  const onChanged = vi.fn();
  const inputFormatters = [new CurrencyInputFormatter({ currency: 'USD' })];
  await draw(<Held hintText="Amount" inputFormatters={inputFormatters} onChanged={onChanged} />);
  expect(find('button')).toBeNull();
  await typeText('1500');
  expect(find<HTMLInputElement>('input').value).toBe('1 500 $');
  // Not the blank's deletion, which would take a digit with it.
  await typeText('1 500 ');
  const input = find<HTMLInputElement>('input');
  expect(input.value).toBe('1 500 $');
  // React reports nothing when a text is pasted over itself.
  await typeText('1 500 $');
  await act(async () => changeUnannounced(input, '1 500 '));
  expect(input.value).toBe('150 $');
  await tap('Clear');
  expect(onChanged.mock.calls).toEqual([['1 500 $'], ['150 $'], ['']]);
  expect(find('button')).toBeNull();
});

it('says what is wrong when its form is checked, until it is edited', async () => {
  const field = { value: '', hintText: 'Note', validationEnabled: false };
  await draw(
    <form>
      <Held hintText="Name" />
      <AppTextField {...field} />
    </form>,
  );
  const said = () => [...document.querySelectorAll('[role=alert]')].map(({ textContent }) => textContent);
  const check = () => act(async () => expect(find<HTMLFormElement>('form').checkValidity()).toBe(false));
  expect(said()).toEqual([]);
  await check();
  expect(said()).toEqual(['Fill in the field']);
  await typeText('A');
  expect(said()).toEqual([]);
  expect(find<HTMLFormElement>('form').checkValidity()).toBe(true);
});

it('hides a password until its eye is tapped', async () => {
  await draw(<PasswordTextField value="secret" hintText="Password" />);
  const types: string[] = [];
  for (let taps = 0; taps < 3; taps++) {
    types.push(find<HTMLInputElement>('input').type);
    await tap('Show password');
  }
  expect(types).toEqual(['password', 'text', 'password']);
});

it('finds the country of a phone number, or takes the one that is picked', async () => {
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  class LateDataSource extends CountryLocalDataSource {
    override getCountriesList = () => arrival.then(() => super.getCountriesList());
  }
  const countries = new CountryRepository(new LateDataSource());
  locator.singleton(CountryRepository, countries);
  locator.factory(CountriesCubit, () => new CountriesCubit());
  const told: string[] = [];
  const tell = (text: string, country: Country | null) => told.push(`${text} ${country?.code}`);
  const PhoneRoute = route('PhoneRoute', async () => () => (
    <PhoneTextField onPhoneResolved={tell} onPhoneReset={() => told.push('none')} />
  ));
  const router = new StackRouter([{ page: PhoneRoute.page }, { page: CountriesRoute.page }]);
  await CountriesRoute.page.load();
  await router.replaceAll([PhoneRoute()]);
  await draw(<RouterView router={router} />);
  const text = () => find<HTMLInputElement>('input').value;
  await typeText('7712345');
  arrive();
  await vi.waitFor(() => expect(text()).toBe('+374 77 12345'), 10_000);

  await typeText('+7912345678');
  await typeText('+79123456789');
  expect(told).toEqual(['none', 'none', 'none', '+7 912 345-67-89 RU']);
  expect((await countries.getSavedCountry())?.code).toBe('RU');

  await tap('Country or code: Russia');
  await vi.waitFor(() => expect(router.top?.name).toBe('CountriesRoute'), 10_000);
  const georgia = (await countries.getCountries()).find(({ code }) => code === 'GE');
  await act(() => router.pop(georgia));
  expect([text(), told.at(-1)]).toEqual(['+995', 'none']);
});
