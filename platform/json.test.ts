import { expect, it } from 'vitest';
import { id } from './fields';
import { decodeJson, encodeJson } from './json';
import { record } from './record';

class Account extends record('Account', { accountId: id('accountId') }) {}

it('keeps the digits of 64-bit integers', () => {
  const source = '{"id":9007199254740993,"text":"id 9007199254740993 \\"1\\"","real":0.1234567890123456,"n":-12}';
  const decoded = decodeJson(source) as Record<string, unknown>;
  expect(decoded).toEqual({
    id: 9007199254740993n,
    text: 'id 9007199254740993 "1"',
    real: 0.1234567890123456,
    n: -12,
  });
  expect(encodeJson(decoded)).toContain('"id":9007199254740993,');
  expect(Account.fromJson({ accountId: decoded.id }).accountId).toBe(9007199254740993n);
});

it('reads a document beside a 64-bit integer', () => {
  const page = '<a href="9007199254740993">'.repeat(700_000);
  const source = `{"page":${JSON.stringify(page)},"id":9007199254740993}`;
  expect(decodeJson(source)).toEqual({ page, id: 9007199254740993n });
});

it('tells nothing of malformed JSON, which may hold secrets', () => {
  for (const source of ['{"apiKey":secret}', '{"id":9007199254740993,"apiKey":secret}']) {
    expect(() => decodeJson(source)).toThrow(/^malformed JSON$/);
  }
});
