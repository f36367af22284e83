import { expect, it } from 'vitest';
import { HttpClient } from '~/platform/http/client';
import { FakeWire } from '~/platform/testing/wire';
import { isAnswered, orLost } from './is_answered';

it.each([
  ['200 {}', true],
  ['500 {"message":"Closed"}', 'refused'],
  ['500 {"responseType":"InsufficientFunds"}', 'refused'],
  ['500 {"error":"Internal Server Error"}', false],
  ['500 {"error":"Internal Server Error","responseType":"InsufficientFunds"}', 'refused'],
  ['500 {"status":500,"code":500}', false],
  ['500 ', false],
  ['500 {}', false],
  ['500 <html>', false],
  ['400 ', 'refused'],
  ['504 ', false],
  ['receiveTimeout', false],
  ['connectionError', 'refused'],
])('tells whether an order was answered that ends in %j', async (answer, outcome) => {
  const client = new HttpClient({ transport: new FakeWire(answer).transport });
  const order = client.send({ method: 'POST', path: 'https://api.example/orders' });
  expect(await isAnswered(orLost(order)).catch(() => 'refused')).toBe(outcome);
});
