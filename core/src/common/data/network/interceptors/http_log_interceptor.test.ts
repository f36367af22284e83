import { expect, it } from 'vitest';
import { hasFailed, LogPoolManager, type NetOptions } from '~/core/src/common/data/network/log_pool_manager';
import { HttpClient } from '~/platform/http/client';
import { FakeWire } from '~/platform/testing/wire';
import { HttpLogInterceptor } from './http_log_interceptor';

const jwt = `${'a'.repeat(20)}.${'b'.repeat(20)}.c`;
const address = 'https://login.broker.example/registration';

function clientWith(answer: string, headers: Record<string, string> = {}) {
  const pool = new LogPoolManager();
  const wire = Object.assign(new FakeWire(answer), { headers });
  const client = new HttpClient({
    baseUrl: 'https://api.example',
    interceptors: [new HttpLogInterceptor(pool)],
    transport: wire.transport,
  });
  const latest = () => [...pool.logMap.values()].at(-1) as NetOptions;
  return { pool, client, latest };
}

it('masks secrets in the log, and changes nothing in the request and its answer', async () => {
  const answer = { accessToken: 'a', list: [{ jwt: 'a', note: 'Bearer a', key: jwt, address, id: 9 }] };
  const { client, latest } = clientWith(`200 ${JSON.stringify(answer)}`, { 'set-cookie': 'a' });
  const { data } = await client.send({
    method: 'POST',
    path: '/login?token=a',
    query: { 'Api-Key': 'a', page: 1 },
    headers: { Authorization: 'Bearer a', Accept: 'b', 'Content-Type': 'text/plain' },
    body: {
      oldPassword1: 'a',
      SMS_CODE: 'a',
      code: 'b',
      'Verification-Code': 'a',
      myVerificationCode: 'b',
      codeWord: 'a',
      pin: 'a',
      login: 'b',
      data: 'b',
    },
  });
  expect(data).toEqual(answer);
  expect(latest()).toMatchObject({
    reqOptions: {
      url: 'https://api.example/login?token=***&Api-Key=***&page=1',
      contentType: 'text/plain',
      params: { 'Api-Key': '***', page: 1 },
      headers: { Authorization: '***', Accept: 'b' },
      data: {
        oldPassword1: '***',
        SMS_CODE: '***',
        code: 'b',
        'Verification-Code': '***',
        myVerificationCode: 'b',
        codeWord: '***',
        pin: '***',
        login: 'b',
        data: 'b',
      },
    },
    resOptions: {
      statusCode: 200,
      headers: { 'set-cookie': '***', 'content-type': 'application/json; charset=utf-8' },
      data: { accessToken: '***', list: [{ jwt: '***', note: 'Bearer ***', key: '***', address, id: 9 }] },
    },
  });
});

it.each([
  ['/cloud/connections/7', { login: 'a', data: 'b' }, { login: '***', data: 'b' }],
  ['/Client/7/files', { data: 'scan', login: 'b' }, { data: '***', login: 'b' }],
  ['/ClientRegistration/7/liveness-check', { data: 'selfie' }, { data: '***' }],
  ['/Client/7/sign/multiple', { code: '1' }, { code: '***' }],
  ['/ClientRegistration/7/email-confirmation', { code: '1' }, { code: '***' }],
  ['/leads/7/actions/email-verify', { code: '1' }, { code: '***' }],
  ['/leads/7/actions/register', { code: '1' }, { code: '***' }],
  ['/leads/7/edo/actions/sign', { code: '1' }, { code: '***' }],
  ['/leads/7/reviewDocuments/sign', { code: '1' }, { code: '***' }],
  ['/agreements/7/actions/sign-iis', { code: '1' }, { code: '***' }],
  ['/Profiling/sign', 'token', '***'],
])('masks what is secret only at %s', async (path, answer, logged) => {
  const { client, latest } = clientWith(`200 ${JSON.stringify(answer)}`);
  await client.send({ path, answerAs: typeof answer === 'string' ? 'text' : 'json' });
  expect(latest().resOptions?.data).toEqual(logged);
});

it('names the files of a form and shows none', async () => {
  const { client, latest } = clientWith('200 ');
  const form = new FormData();
  form.set('topic', 'login');
  form.set('password', 'a');
  form.set('files', new File(['scan'], 'passport.jpg'));
  await client.send({ method: 'POST', path: '/question', body: form });
  expect(latest().reqOptions.data).toEqual({
    fields: [
      { key: 'topic', value: 'login' },
      { key: 'password', value: '***' },
    ],
    files: ['files'],
  });
});

it('tells a failure with the answer that it came with', async () => {
  const { client, latest } = clientWith('500 {"message":"Closed"}');
  await client.send({ path: '/', answerAs: 'text' }).catch(() => {});
  expect(latest()).toMatchObject({
    errOptions: { message: 'badResponse: The server answered 500: status 500' },
    resOptions: { statusCode: 500, data: { message: 'Closed' } },
  });
  const silent = clientWith('receiveTimeout');
  await silent.client.send({ path: '/' }).catch(() => {});
  expect(silent.latest()).toMatchObject({
    errOptions: { message: 'receiveTimeout: receiveTimeout' },
    resOptions: null,
  });
});

it('keeps the latest 200 requests, and counts those without an answer as failed', async () => {
  const { client, pool, latest } = clientWith('200 ');
  const sent = Array.from({ length: 201 }, (_, page) => client.send({ path: '/', query: { page } }));
  await Promise.resolve();
  expect(hasFailed(latest())).toBe(true);
  await Promise.all(sent);
  const entries = [...pool.logMap.values()];
  expect(entries.map(({ reqOptions }) => (reqOptions.params as { page: number }).page)).toEqual(
    Array.from({ length: 200 }, (_, index) => index + 1),
  );
  expect(entries.some(hasFailed)).toBe(false);
});
