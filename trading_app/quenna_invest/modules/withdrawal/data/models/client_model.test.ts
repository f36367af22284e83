import { expect, it } from 'vitest';
import { Requisite } from './client_model';

it.each([
  ['  ', null, true],
  [null, 'USD', true],
  ['AMD', ' amd ', true],
  ['AMD', 'USD', false],
  ['AMD', null, false],
])('decides whether a bank account in %j takes %j', (currencyId, code, isMatch) => {
  const account = { externalRequisiteId: 1, beneficiary: 'A', beneficiaryAccount: '1', lastUsed: '', isDeleted: false };
  expect(new Requisite({ ...account, currencyId }).matchesWithdrawalCurrency(code)).toBe(isMatch);
});
