import { expect, it } from 'vitest';
import { PassportFormData } from './passport_form_data';
import { PersonalInfoFormData } from './personal_info_form_data';
import { profileRequest } from './profile_request';

it('tells where the client is registered, and where they live instead', () => {
  const parts = ['Country', 'Region', 'City', 'Street', 'House', 'Apartment', 'Postal'];
  const typed = ['reg', 'res'].flatMap((place) => parts.map((part) => [place + part, ` ${place} ${part} `]));
  const info = PersonalInfoFormData.fromJson({ ...Object.fromEntries(typed), isSameAddress: false });
  const { registrationAddress, residentialAddress } = profileRequest(new PassportFormData(), info, '');
  expect([registrationAddress, residentialAddress].map((address) => Object.values(Object(address)))).toEqual(
    ['reg', 'res'].map((place) => parts.map((part) => `${place} ${part}`)),
  );
});
