import { beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { DateTime } from '~/platform/date_time';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { Suggestion, SuggestionList } from '~/trading_app/modules/open_account/data/models/suggestion/suggestion_model';
import { PersonalDataCubit } from './personal_data_cubit';

const address = (data: object) => Suggestion.fromJson({ unrestricted_value: '125047, Лесная 5', data });
const house = address({ street: 'Лесная', house: '5', postal_code: '125047' });

let checks: HeldOperation<[string, string], boolean>;
let searches: HeldOperation<[{ query: string }], SuggestionList>;
let cubit: PersonalDataCubit;

beforeEach(async () => {
  await CoreL10n.load('en');
  checks = new HeldOperation();
  searches = new HeldOperation();
  locator.standIn(BrisolApiService, { checkEmail: checks.execute, suggestAddresses: searches.execute });
  cubit = new PersonalDataCubit(() => 'lead-1');
});

it('is complete with every answer, two addresses with a house number, and a confirmed e-mail address', () => {
  const birthDate = DateTime.local(1990, 3, 5, 23, 30);
  cubit.edit({ birthDate, birthPlace: 'Тула', inn: '123456789012', isMale: false });
  cubit.setAddress('passportAddress', house);
  cubit.setEmail('a@b.ru');
  cubit.emailVerified();
  expect([cubit.state.isPersonalDataReady, cubit.checkAddresses()]).toEqual([false, false]);
  expect(cubit.state.realAddress.error).toBe('Fill in the field');
  cubit.setSameAddress(true);
  expect([cubit.state.isPersonalDataReady, cubit.checkAddresses()]).toEqual([true, true]);
  expect(cubit.state.toRequest('lead-1').toJson()).toEqual({
    birthDate: '1990-03-05',
    birthPlace: 'Тула',
    email: 'a@b.ru',
    gender: 'F',
    inn: '123456789012',
    liveAddressStr: '125047, Лесная 5',
    regAddressStr: '125047, Лесная 5',
    id: 'lead-1',
  });
});

it.each([
  [null, 'Fill in the field'],
  [address({ house: '5', postal_code: '1' }), 'Street not specified'],
  [address({ house: '5', postal_code: '1' }).copyWith({ streetNotRequired: true }), ''],
  [address({ street: 'Лесная', postal_code: '1' }), 'House number not specified'],
  [address({ street: 'Лесная', house: '5' }), 'Postal code missing'],
  [house, ''],
])('says what an address lacks: %s', (chosen, error) => {
  cubit.setAddress('realAddress', chosen);
  expect(cubit.state.realAddress).toMatchObject({ chosen, error });
});

it('sends no address that the client does not see', () => {
  cubit.setAddress('realAddress', house);
  cubit.setSameAddress(true);
  cubit.setSameAddress(false);
  expect(cubit.state.toRequest('lead-1').liveAddressStr).toBeNull();
});

it('ignores late answers about a former e-mail address or search', async () => {
  cubit.setEmail('a@b.ru');
  cubit.setEmail('a@b.r');
  await checks.end(0, true);
  expect(cubit.state.isEmailVerified).toBe(false);
  cubit.setEmail('a@b.ru');
  cubit.emailVerified();
  await checks.end(1, false);
  expect([cubit.state.isEmailVerified, checks.given.length]).toEqual([true, 2]);

  for (const query of ['Лес', 'Лесная']) void cubit.searchAddress('passportAddress', query);
  await searches.end(1, new SuggestionList({ suggestions: [house] }));
  await searches.end(0, new SuggestionList());
  expect(cubit.state.passportAddress.suggestions).toEqual([house]);
});
