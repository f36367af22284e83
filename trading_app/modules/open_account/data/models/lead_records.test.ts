import { expect, it } from 'vitest';
import { LeadSmsRequest } from './lead_sms_request/lead_sms_request';
import { LeadStatusModel } from './lead_status/lead_status_model';
import { Suggestion } from './suggestion/suggestion_model';

it.each([
  ['new', 'newAcc'],
  ['edoSigned', 'edoSigned'],
  ['archived', 'unknown'],
  [null, null],
])('reads the status %s as %s', (status, member) => {
  expect(LeadStatusModel.fromJson({ status }).status).toBe(member);
});

it('never prints the code and the password', () => {
  const request = new LeadSmsRequest({ code: 'C', confirmPassword: 'P', password: 'P', id: 'u1', sessionId: 's' });
  const hidden = 'code: ***REDACTED***, confirmPassword: ***REDACTED***, password: ***REDACTED***';
  expect(String(request)).toBe(`LeadSmsRequest(${hidden}, id: u1, sessionId: s)`);
});

it('knows which parts an address has', () => {
  const house = Suggestion.fromJson({ value: 'Мира 5', data: { house: '5', street: null } });
  expect(house).toMatchObject({ title: 'Мира 5', isHouse: true, hasStreet: false, hasPostalCode: false });
  expect(house.streetNotSpecified).toBe(true);
  expect(house.copyWith({ streetNotRequired: true }).streetNotSpecified).toBe(false);
  expect(new Suggestion()).toMatchObject({ title: '', isHouse: false });
});
