import { EventEmitter } from 'node:events';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { WebSocket } from 'ws';
import { Sandbox } from './sandbox.ts';

const LOGIN = 'https://login.velkor.example';
const API = 'https://api.velkor.example';
const SIGN_ON = 'https://api.orvane.example';
const CABINET = 'https://cabin.orvane.example';
const guest = { authorization: 'sandbox-guest-prod' };
const member = { login: '+37477123456', password: 'Ararat2024' };

let sandbox: Sandbox;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-05-05T12:00:00Z') });
  sandbox = new Sandbox();
});
afterEach(() => vi.useRealTimers());

interface Options {
  readonly headers?: Record<string, string>;
  readonly body?: unknown;
}

async function call(method: string, url: string, { headers = {}, body }: Options = {}) {
  const sent = Buffer.from(body === undefined ? '' : JSON.stringify(body));
  const answer = await sandbox.send({ method, url: new URL(url), headers, body: sent });
  if (answer === null) throw new Error(`no such host: ${url}`);
  const text = answer.body.toString();
  // biome-ignore lint/suspicious/noExplicitAny: tests look at what arrives without a model of it
  const data: any = text === '' ? null : JSON.parse(text);
  return { ...answer, data };
}

async function sendCode(login: string, { captcha = 'passed', culture = 'en-US' } = {}) {
  const headers = { ...guest, 'cf-turnstile-response': captcha };
  return call('POST', `${LOGIN}/client/users/otp/send?reset=false`, { headers, body: { login, culture } });
}

const verify = (login: string, otp: string) =>
  call('POST', `${LOGIN}/client/users/otp/verify`, { headers: guest, body: { login, otp } });

async function signIn() {
  const { data } = await call('POST', `${LOGIN}/client/users/login`, { headers: guest, body: member });
  return { 'api-key': data.apiKey as string };
}

/** A phone's end of a stream, with every message that it has got. */
function listen(url: string, request: object) {
  const heard: { channel: string; [member: string]: unknown }[] = [];
  const socket = Object.assign(new EventEmitter(), {
    send: (text: string) => heard.push(JSON.parse(text)),
    close: () => socket.emit('close'),
  });
  sandbox.streamAt(url)?.(socket as unknown as WebSocket);
  socket.emit('message', Buffer.from(JSON.stringify({ event: 'subscribe', result: true, ...request })));
  return { heard, socket };
}

it('a client signs in by phone, captcha, code and password', async () => {
  expect((await sendCode(member.login, { captcha: 'expired' })).data).toMatchObject({ code: 1008 });
  expect((await sendCode(member.login)).status).toBe(204);
  expect((await verify(member.login, '00000')).data).toMatchObject({ status: 400, code: 1002 });
  expect((await verify(member.login, '12345')).status).toBe(200);
  for (const [login, status] of [
    ['+37477111111', 204],
    ['+37477222222', 205],
    ['+37477333333', 206],
  ] as const) {
    await sendCode(login);
    expect((await verify(login, '12345')).status).toBe(status);
  }

  const accounts = `${API}/cloud/accounts?statuses=pending&statuses=active&orderby=value+desc`;
  expect((await call('GET', accounts)).status).toBe(401);
  const { data } = await call('GET', accounts, { headers: await signIn() });
  expect(data).toHaveLength(7);
  expect(data[0]).toMatchObject({ account: 'V10448201', currency: 'USD' });
});

it('after five wrong codes, only a new one is accepted', async () => {
  await sendCode(member.login);
  for (let tries = 0; tries < 5; tries += 1) await verify(member.login, '00000');
  expect((await verify(member.login, '12345')).data).toMatchObject({ code: 1005 });
  await sendCode(member.login);
  expect((await verify(member.login, '12345')).status).toBe(200);
});

it('an order fills, changes the account and is pushed', async () => {
  const headers = await signIn();
  const { heard } = listen('wss://stream.velkor.example/notifications', {
    channels: ['CommandStatusChanged', 'AccountOrderStatusChanged', 'AccountPositionOpened'],
    apiKey: headers['api-key'],
  });
  const account = `${API}/cloud/accounts/20411`;
  const order = { AccountId: 20411, Type: 'Market', Buy: true, Price: 0, Shares: 3, Symbol: 'XNYS:ALBR' };
  expect((await call('POST', `${account}/orders`, { headers, body: { ...order, Shares: 100_000 } })).status).toBe(400);
  const { cash } = (await call('GET', account, { headers })).data;
  expect((await call('POST', `${account}/orders`, { headers, body: order })).status).toBe(204);
  await vi.advanceTimersByTimeAsync(900);

  expect(heard.map(({ channel }) => channel)).toEqual([
    'CommandStatusChanged',
    'AccountOrderStatusChanged',
    'AccountPositionOpened',
    'CommandStatusChanged',
  ]);
  expect(heard[1]).toMatchObject({ order: { status: 'Filled', symbol: 'XNYS:ALBR', shares: 3 } });
  const { data } = await call('GET', account, { headers });
  expect(data.cash).toBeLessThan(cash);
  expect(data.positions).toContainEqual(expect.objectContaining({ symbol: 'XNYS:ALBR', shares: 3 }));
});

it('a slow broker answers with old data, and pushes changed fields alone, late and twice', async () => {
  const headers = await signIn();
  await call('POST', 'https://sandbox.velkor.example/trouble', { body: { lag: 3000 } });
  const channels = ['AccountOrder', 'AccountOrderStatusChanged'];
  const { heard } = listen('wss://stream.velkor.example/notifications', { channels, apiKey: headers['api-key'] });
  const latest = async () => (await call('GET', `${API}/cloud/orders`, { headers })).data[0];
  const { orderId: before } = await latest();
  const order = { Type: 'Market', Buy: true, Price: 0, Shares: 3, Symbol: 'XNYS:ALBR' };
  await call('POST', `${API}/cloud/accounts/20411/orders`, { headers, body: order });
  await vi.advanceTimersByTimeAsync(2900);
  expect(heard).toEqual([]);
  expect((await latest()).orderId).toBe(before);
  await vi.advanceTimersByTimeAsync(2000);

  const { orderId } = await latest();
  expect(orderId).not.toBe(before);
  const news = heard.map(({ order }) => order as { orderId: number; status: string; symbol?: string });
  expect(news.map(({ status, symbol }) => `${status} ${symbol}`)).toEqual([
    ...['Active XNYS:ALBR', 'Active XNYS:ALBR'],
    ...['PartialFill undefined', 'PartialFill undefined'],
    ...['Filled undefined', 'Filled undefined'],
  ]);
  expect(new Set(news.map((one) => one.orderId))).toEqual(new Set([orderId]));
});

it('prices move only while somebody listens', async () => {
  const { 'api-key': apiKey } = await signIn();
  const { heard, socket } = listen('wss://stream.velkor.example/market', {
    channels: ['Quotes'],
    symbols: ['XNAS:QVTA'],
    apiKey,
  });
  await vi.advanceTimersByTimeAsync(3000);
  expect(heard).toHaveLength(4);
  expect(heard[3]).toMatchObject({ channel: 'Quotes', symbol: 'XNAS:QVTA', price: expect.any(Number) });
  socket.close();
  await vi.advanceTimersByTimeAsync(1000);
  expect(vi.getTimerCount()).toBe(0);
});

it('a price alert fires once, and sends a push message', async () => {
  const headers = await signIn();
  const alerts = `${API}/marketdata/pricealerts`;
  const phone = listen('wss://push.velkor.example/messages', {});
  listen('wss://stream.velkor.example/notifications', { channels: [], apiKey: headers['api-key'] });
  await call('POST', alerts, { headers, body: { symbol: 'XNAS:ZYNE', price: 0.01, createPrice: 0.005 } });
  await vi.advanceTimersByTimeAsync(3000);
  expect(phone.heard).toEqual([
    {
      title: 'Zynetrix',
      body: 'Zynetrix has reached 0,01\u00a0$',
      data: { action: 'showSymbol', symbolId: 'XNAS:ZYNE' },
    },
  ]);
  expect((await call('GET', `${alerts}?symbol=XNAS:ZYNE&active=false`, { headers })).data).toHaveLength(1);
});

it('an access token expires and is renewed', async () => {
  const body = { credentials: member };
  const { data: tokens } = await call('POST', `${SIGN_ON}/sso-auth/client`, { body });
  const portfolios = (jwt: string) =>
    call('GET', `${CABINET}/Client/portfolios`, { headers: { authorization: `Bearer ${jwt}` } });
  expect((await portfolios(tokens.jwt)).status).toBe(200);
  expect((await portfolios(tokens.refreshToken)).status).toBe(401);
  vi.setSystemTime(Date.now() + 16 * 60_000);
  expect((await portfolios(tokens.jwt)).status).toBe(401);
  const refresh = { body: { refreshToken: tokens.refreshToken } };
  const { data: renewed } = await call('POST', `${SIGN_ON}/auth/actions/refresh`, refresh);
  expect((await portfolios(renewed.jwt)).status).toBe(200);
});

it('a client of the bank sets a password, connects and finds the accounts', async () => {
  const login = '+37477222222';
  const password = 'Sevan20240';
  await sendCode(login);
  const created = await call('POST', `${LOGIN}/client/users`, {
    headers: guest,
    body: { login, password, otp: '12345' },
  });
  const headers = { 'api-key': created.data.apiKey as string };
  const accounts = () => call('GET', `${API}/cloud/accounts?statuses=active`, { headers });
  expect((await accounts()).data).toEqual([]);

  const { heard } = listen('wss://stream.velkor.example/notifications', {
    channels: ['AccountCreated', 'ConnectionConnected'],
    apiKey: headers['api-key'],
  });
  const { data: tokens } = await call('POST', `${SIGN_ON}/sso-auth/client`, {
    body: { credentials: { login, password } },
  });
  const { data: session } = await call('POST', `${API}/cloud/sessions`, { headers, body: {} });
  const connection = { connectorId: 2, sessionId: session.sessionId, login: tokens.refreshToken, password: tokens.jwt };
  await call('POST', `${API}/cloud/connections`, { headers, body: connection });
  await vi.advanceTimersByTimeAsync(2000);
  expect(heard.map(({ channel }) => channel)).toEqual(['ConnectionConnected', 'AccountCreated']);
  expect((await accounts()).data).toHaveLength(1);
});

it('positions, free cash and blocked cash add up to the value of an account', async () => {
  const headers = await signIn();
  const order = { AccountId: 20411, Type: 'Limit', Buy: true, Price: 40, Shares: 50, Symbol: 'XNYS:ALBR' };
  await call('POST', `${API}/cloud/accounts/20411/orders`, { headers, body: order });
  const { data } = await call('GET', `${API}/cloud/accounts?statuses=active`, { headers });
  expect(data[0]).toMatchObject({ cash: 841.55, blocked: 2000 });
  for (const { value, cash, blocked, positions } of data) {
    const rows: { value: number; size: number; shares: number; price: number; securitytype: string }[] = positions;
    const sumOf = (key: 'value' | 'size') => rows.reduce((sum, row) => sum + row[key], 0);
    expect(sumOf('value') + cash + blocked).toBeCloseTo(value, 4);
    expect(sumOf('size')).toBeCloseTo(value === 0 ? 0 : 100 - (100 * (cash + blocked)) / value, 1);
    for (const { shares, price, securitytype, value } of rows) {
      // A bond's price is in percent of its face value, 1000.
      expect(shares * price * (securitytype === 'Bond' ? 10 : 1)).toBeCloseTo(value, 1);
    }
  }
});

it('trades keep what an account has gained today', async () => {
  const headers = await signIn();
  const url = `${API}/cloud/accounts/20412`;
  const { change } = (await call('GET', url, { headers })).data;
  const order = { Type: 'Market', Buy: true, Price: 0, Shares: 3, Symbol: 'XNYS:ALBR' };
  await call('POST', `${url}/orders`, { headers, body: order });
  await vi.advanceTimersByTimeAsync(900);
  expect((await call('GET', url, { headers })).data.change).toBe(change);
  await call('POST', `${url}/closeall`, { headers });
  await vi.advanceTimersByTimeAsync(900);
  expect((await call('GET', url, { headers })).data).toMatchObject({ change, positions: [] });
});

it('the broker speaks the language of the client', async () => {
  const refusal = async (culture: string) => {
    await sendCode(member.login, { culture });
    return (await verify(member.login, '00000')).data.message;
  };
  expect(await refusal('ru-RU')).toBe('Неверный код');
  expect(await refusal('en-US')).toBe('Invalid code');

  const headers = await signIn();
  const latest = async (culture: string) => {
    await call('PUT', `${API}/client/users/1001/culture?culture=${culture}`, { headers });
    const answers = ['client/notifications', 'autofollow/strategies', 'autofollow/strategies/90/signals'].map((path) =>
      call('GET', `${API}/${path}`, { headers }),
    );
    const [notification, strategy, idea] = (await Promise.all(answers)).map(({ data }) => data[0]);
    return [notification.message, strategy.name, idea.comment];
  };
  for (const text of await latest('hy-AM')) expect(text).toMatch(/\p{Script=Armenian}/u);
  for (const text of await latest('ru-Unknown')) expect(text).toMatch(/\p{Script=Cyrillic}/u);
});

it('lists come in the asked order, page by page', async () => {
  const headers = await signIn();
  const pageOf = async (page: number) => {
    const url = `${API}/client/notifications?pagination=true&orderby=timestamp+desc&pagesize=50&page=${page}`;
    const answer = await call('GET', url, { headers });
    return { times: answer.data.map(({ timestamp }: { timestamp: string }) => timestamp), ...answer };
  };
  const [first, second] = [await pageOf(1), await pageOf(2)];
  expect(JSON.parse(first.headers.pagination ?? '')).toMatchObject({ currentPage: 1, totalPages: 6, hasNext: true });
  const times = [...first.times, ...second.times];
  expect(times).toHaveLength(100);
  expect(times).toEqual([...times].sort().reverse());
  // The first page reaches back over many days.
  expect(new Set(first.times.map((time: string) => time.slice(0, 10))).size).toBeGreaterThan(20);
});

it('a reset brings everything back, and a run repeats', async () => {
  const headers = await signIn();
  const account = () => call('GET', `${API}/cloud/accounts/20411`, { headers });
  const before = (await account()).data;
  await call('POST', `${API}/cloud/accounts/20411/closeall`, { headers });
  await vi.advanceTimersByTimeAsync(900);
  expect((await account()).data.positions.length).toBeLessThan(before.positions.length);
  vi.setSystemTime(new Date('2026-05-05T12:00:00Z'));
  await call('POST', 'https://sandbox.velkor.example/reset');
  expect((await account()).data).toEqual(before);
});
