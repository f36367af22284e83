import { beforeAll, expect, it } from 'vitest';
import { readSettings } from '~/platform/settings';
import example from '~/settings.example.json';
import { isPaid } from './card_payment_page';

beforeAll(() => readSettings({ ...example, cardReturnUrl: 'https://app.example/payment' }));

it.each([
  ['https://app.example/payment?order=1&success=true', true],
  ['https://app.example/payment?success=false', false],
  ['https://app.example/payment?next=success%3Dtrue', false],
  ['https://app.example/other?success=true', false],
  ['https://shop.example/payment?success=true', false],
  ['http://app.example/payment?success=true', false],
])('tells whether %s leads back from a payment', (address, expected) => {
  expect(isPaid(address)).toBe(expected);
});
