import { describe, expect, it } from 'vitest';
import { boolean, dateTime, enumOf, id, integer, list, number, real, text, untyped, value } from './fields';
import { record } from './record';
import { unknownWords, wireEnum } from './wire_enum';

const Status = wireEnum('Status', { active: 'Active', blocked: 'Blocked' });

class Holding extends record('Holding', { symbol: text('symbol'), price: real('price') }) {}

class Account extends record('Account', {
  accountId: id('accountId'),
  leverage: integer('leverage'),
  change: number('change'),
  isDemo: boolean('demo').or(false),
  status: enumOf('status', Status),
  holdings: list('holdings', Holding),
  tags: list('tags', text()),
  openedAt: dateTime('openedAt'),
  comments: untyped('comments'),
  error: value(''),
}) {
  get isBlocked(): boolean {
    return this.status === Status.blocked;
  }
}

const wire = {
  accountId: 7,
  leverage: 2,
  change: 1.5,
  demo: true,
  status: 'Blocked',
  holdings: [{ symbol: 'SBER', price: 100 }],
  tags: ['a'],
  openedAt: '2024-03-01T10:00:00.000Z',
  comments: { b: [1], a: null },
};

describe('record', () => {
  it('reads what it writes, with its own members', () => {
    const account = Account.fromJson({ ...wire, unknown: 1 });
    expect(account.isBlocked).toBe(true);
    expect(account.toJson()).toEqual(wire);
    expect(Object.keys(new Account().toJson())).toEqual(Object.keys(wire));
    expect(new Account().toJson()).toMatchObject({ accountId: null, demo: false });
  });

  it('prints every field by its kind', () => {
    expect(String(Account.fromJson(wire))).toBe(
      'Account(accountId: 7, leverage: 2, change: 1.5, isDemo: true, status: Status.blocked, ' +
        'holdings: [Holding(symbol: SBER, price: 100.0)], tags: [a], openedAt: 2024-03-01 10:00:00.000Z, ' +
        'comments: {b: [1], a: null}, error: )',
    );
  });

  it.each([
    [{ leverage: '5' }, /^Account "leverage": expected a number, got string$/],
    [{ demo: 1 }, 'Account "demo": expected true or false'],
    [{ holdings: [{ price: true }] }, 'Account "holdings": Holding "price"'],
    [{ holdings: {} }, 'Account "holdings": expected a list'],
    [{ openedAt: 'yesterday' }, /^Account "openedAt": not an ISO 8601 date$/],
  ])('refuses %o, and does not quote it', (json, message) => {
    expect(() => Account.fromJson(json)).toThrow(message);
  });

  it('reads an unknown word of an enum as null, and tells of it once', () => {
    const told: string[] = [];
    unknownWords.subscribe((word) => told.push(word));
    const Strict = record('Strict', { status: enumOf('status', Status).required() });
    const statuses = ['Active', 'active', 'active', 7].map((status) => Account.fromJson({ status }).status);
    expect(statuses).toEqual(['active', null, null, null]);
    expect(told[0]).toBe('Status: `active` is not one of the supported values: Active, Blocked');
    expect(told).toHaveLength(2);
    expect(() => Strict.fromJson({ status: 'active' })).toThrow('is missing');
  });

  it('cuts a real to an integer toward zero', () => {
    expect([2.9, -2.9, -0.5].map((leverage) => Account.fromJson({ leverage }).leverage)).toEqual([2, -2, 0]);
  });

  it('compares and hashes by value', () => {
    const account = Account.fromJson(wire);
    const same = Account.fromJson({ ...wire, comments: { a: null, b: [1] } });
    expect(account.equals(same)).toBe(true);
    expect(account.hash()).toBe(same.hash());
    expect(account.equals(account.copyWith({ holdings: [] }))).toBe(false);
    expect(new Account({ tags: [] }).equals(new Account())).toBe(false);
  });

  it('copies with changes, where null clears a field', () => {
    const copy = Account.fromJson(wire).copyWith({ leverage: null, error: 'closed' });
    expect([copy.leverage, copy.change, copy.error, copy.isBlocked]).toEqual([null, 1.5, 'closed', true]);
  });
});
