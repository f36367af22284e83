import { expect, it } from 'vitest';
import { PasswordChangeRequiredResponse } from './password_change_required_response';

it.each([
  [{ passwordChangeRequired: true, PasswordChangeRequired: false }, true],
  [{ PasswordChangeRequired: true }, true],
  [{ passwordChangeRequired: 'yes' }, null],
  [{}, null],
])('reads from %o whether the password must change', (json, isRequired) => {
  expect(PasswordChangeRequiredResponse.fromJson(json).passwordChangeRequired).toBe(isRequired);
});
