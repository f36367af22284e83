import { expect, it } from 'vitest';
import { firstLetter } from './first_letter';

it('takes what a reader sees as one letter', () => {
  expect(['QVTA', '👩‍🚀X', 'e\u0301T', '', null].map(firstLetter)).toEqual(['Q', '👩‍🚀', 'e\u0301', '•', '•']);
});
