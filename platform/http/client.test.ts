import { describe, expect, it } from 'vitest';
import { FakeWire, refusal } from '~/platform/testing/wire';
import { path, present } from './address';
import { type ClientOptions, HttpClient, type Interceptor } from './client';
import type { TransportProblem } from './transport';

function clientOf(answers: readonly string[], options: ClientOptions = {}): { client: HttpClient; wire: FakeWire } {
  const wire = new FakeWire(...answers);
  return { client: new HttpClient({ baseUrl: 'https://api.example/', ...options, transport: wire.transport }), wire };
}

describe('addresses', () => {
  it('keep an argument in its segment', () => {
    expect(path`/symbols/${'BRK/B?x#1'}/${7}/of/${'a@b.c:1 é'}`).toBe('/symbols/BRK%2FB%3Fx%231/7/of/a@b.c:1%20%C3%A9');
  });

  it.each(['', '.', '..'])('refuse the argument "%s", which leads elsewhere', async (argument) => {
    const { client, wire } = clientOf([]);
    for (const stray of [
      path`/accounts/${argument}/closeall`,
      path`/accounts/${argument}`,
      path`/accounts/${argument}?a=1`,
    ]) {
      await expect(client.send({ path: stray })).rejects.toThrow(`"${argument}" cannot be part of an address`);
    }
    expect(wire.sent).toEqual([]);
  });

  it('join the base, the path and the query', async () => {
    const { client, wire } = clientOf([]);
    const query = { q: 'a b&c!', id: [1, 2], none: null, flag: true };
    await client.send({ path: '/accounts?statuses=pending', query: present(query) });
    await client.send({ path: '/accounts', query });
    await client.send({ path: 'https://docs.example/open?then=//home' });
    expect(wire.sent.map(({ url }) => url)).toEqual([
      'https://api.example/accounts?statuses=pending&q=a+b%26c%21&id=1&id=2&flag=true',
      'https://api.example/accounts?q=a+b%26c%21&id=1&id=2&none&flag=true',
      'https://docs.example/open?then=//home',
    ]);
  });
});

describe('HttpClient', () => {
  it('sends each request as the interceptors have changed it, one after the other', async () => {
    const steps: string[] = [];
    const step = (name: string): Interceptor => ({
      onRequest: (request) => {
        steps.push(`${name} request`);
        request.headers[name] = name === 'first' ? 'key' : null;
      },
      onAnswer: () => void steps.push(`${name} answer`),
    });
    const { client, wire } = clientOf(['200 {"id":9007199254740993}'], {
      interceptors: [step('first'), step('second')],
    });
    const { data } = await client.send({ method: 'POST', path: '/orders', body: { lots: 1 } });
    expect(data).toEqual({ id: 9007199254740993n });
    expect(steps).toEqual(['first request', 'second request', 'first answer', 'second answer']);
    expect(wire.sent[0]?.headers).toEqual({ 'Content-Type': 'application/json', first: 'key' });
    expect(new TextDecoder().decode(wire.sent[0]?.body ?? undefined)).toBe('{"lots":1}');
  });

  it('fails with the decoded answer, unless an interceptor has a better one', async () => {
    const notFound: Interceptor = {
      onError: ({ answer, request }) => (answer?.status === 404 ? { ...answer, request, data: null } : undefined),
    };
    const answers = ['404 {}', '500 {"message":"Closed"}', '502 {"mess', '200 {"ord', '200 {"ord'];
    const { client } = clientOf(answers, { interceptors: [notFound] });
    expect((await client.send({ path: '/book' })).data).toBeNull();
    const failures = [
      await client.send({ path: '/', answerAs: 'text' }).catch((error) => error),
      await client.send({ path: '/' }).catch((error) => error),
      await client.send({ path: '/' }).catch((error) => error),
    ];
    expect(failures).toMatchObject([
      { kind: 'badResponse', isUnanswered: false, answer: { status: 500, data: { message: 'Closed' } } },
      { kind: 'badResponse', isUnanswered: true, answer: { status: 502, data: null } },
      { kind: 'badResponse', isUnanswered: true, answer: { status: 200, data: null } },
    ]);
    expect((await client.send({ path: '/', answerAs: 'ignored' })).status).toBe(200);
  });

  it.each([
    [500, 'Odd', false],
    [503, { message: 'Closed' }, false],
    [503, 'upstream connect error or disconnect/reset before headers', true],
    [524, 'error code: 524', true],
  ])('tells from %d %j whether a gateway has lost the answer', (status, body, isLost) => {
    expect(refusal(body, status).isUnanswered).toBe(isLost);
  });

  it.each<TransportProblem>([
    'connectionTimeout',
    'receiveTimeout',
    'badCertificate',
    'connectionError',
    'connectionLost',
  ])('fails with the problem of the transport: %s', async (kind) => {
    await expect(clientOf([kind]).client.send({ path: '/' })).rejects.toMatchObject({ kind, answer: null });
  });

  it('fails at once without a host', async () => {
    const { client, wire } = clientOf([], { baseUrl: '' });
    await expect(client.send({ path: '/accounts' })).rejects.toMatchObject({ kind: 'noAddress' });
    expect(wire.sent).toEqual([]);
  });

  it.each([
    ['GET', '307', '/b', 'GET https://api.example/b with the key'],
    ['GET', '301', 'https://files.example/b', 'GET https://files.example/b'],
    ['GET', '302', 'http://api.example/b', 'GET http://api.example/b'],
    ['POST', '302', '/b', null],
    ['DELETE', '308', '/b', null],
  ] as const)(
    'follows a %s that gets a %s to %s only where it changes nothing, and keeps secrets from other hosts',
    async (method, status, to, next) => {
      const { client, wire } = clientOf([`${status} `, '200 {}']);
      wire.headers = { location: to };
      const body = method === 'POST' ? { lots: 1 } : null;
      const call = client.send({ method, path: '/a', body, headers: { 'Api-Key': 'secret' } });
      if (next === null) await expect(call).rejects.toMatchObject({ answer: { status: Number(status) } });
      else await call;
      const [, line = null] = await wire.lines();
      expect(line && line + (wire.sent[1]?.headers['Api-Key'] ? ' with the key' : '')).toBe(next);
    },
  );

  it('gives up where redirects never end', async () => {
    const { client, wire } = clientOf(['302 ']);
    wire.headers = { location: '/again' };
    await expect(client.send({ path: '/' })).rejects.toMatchObject({ kind: 'connectionError' });
    expect(wire.sent).toHaveLength(6);
  });

  it('sends a form as multipart', async () => {
    const { client, wire } = clientOf([]);
    const form = new FormData();
    form.set('file', new File(['scan'], 'passport.jpg'));
    await client.send({ method: 'POST', path: '/files', body: form });
    expect(wire.sent[0]?.headers['Content-Type']).toMatch(/^multipart\/form-data; boundary=/);
    expect(new TextDecoder().decode(wire.sent[0]?.body ?? undefined)).toContain('filename="passport.jpg"');
  });
});
