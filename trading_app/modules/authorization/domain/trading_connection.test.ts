import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { ConnectionModel, ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { latestService, WebsocketService } from '~/core/testing/websocket_service';
import { DateTime } from '~/platform/date_time';
import { locator } from '~/platform/locator';
import { refusal } from '~/platform/testing/wire';
import { SETTLING, settled } from '~/trading_app/core/common/settled';
import { TradingConnection } from './trading_connection';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

/** When the broker has connected the accounts. Its mocked stream never reports that. */
let connectedAt: number;
const createConnection = vi.fn<() => Promise<void>>();
const isConnected = () => Date.now() >= connectedAt;
const request = ConnectionRequest.prod({ login: 'refresh', password: 'access', sessionId: 7 });
const connection = () =>
  new ConnectionModel({ connectionId: 5, connectorId: 2, expiryDate: DateTime.now().plus(60_000) });

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers();
  SessionEnd.raise();
  connectedAt = Number.POSITIVE_INFINITY;
  locator.standIn(MainApiService, {
    createConnection,
    updateConnection: createConnection,
    getConnections: async () => (isConnected() ? [connection()] : []),
    getAccounts: async () => (isConnected() ? [{}] : []),
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it.each([
  ['opens after a while', 4000, false, 4000],
  ['does not open', 60_000, false, 10_000],
  ['opens after the client has left', 4000, true, null],
])('sends the request once the stream is open, or after ten seconds: it %s', async (_, opening, isLeft, expected) => {
  vi.spyOn(WebsocketService.prototype, 'connectWS').mockImplementation(
    () => new Promise((resolve) => setTimeout(resolve, opening)),
  );
  const began = Date.now();
  let askedAfter: number | null = null;
  const connection = new TradingConnection();
  createConnection.mockImplementation(async () => {
    askedAfter = Date.now() - began;
  });
  connection.connect(request, { onConnected: () => {}, onFailed: () => {} });
  if (isLeft) connection.close();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(askedAfter).toBe(expected);
  connection.close();
});

const lost = () => Promise.reject(refusal(null, 504));
const refused = () => Promise.reject(refusal({ code: 3002, message: 'There are no accounts to connect' }));

it.each([
  ['is answered, and the stream is silent', async () => {}, 3000, 'connected'],
  ['gets no answer', lost, 3000, 'connected'],
  ['gets no answer, and was not carried out', lost, Number.POSITIVE_INFINITY, 'Failed to get a response'],
  ['is refused, since an earlier one was carried out', refused, 0, 'connected'],
  ['is refused', refused, Number.POSITIVE_INFINITY, 'There are no accounts to connect'],
  ['is an update that is refused', refused, 0, 'There are no accounts to connect', true],
])('looks up how the accounts stand when the request %s', async (_, answer, takes, expected, isUpdate = false) => {
  createConnection.mockImplementation(answer);
  connectedAt = Date.now() + takes;
  const told: unknown[] = [];
  const connection = new TradingConnection();
  connection.connect(request, {
    isUpdate,
    onConnected: () => told.push('connected'),
    onFailed: (error) => told.push(error?.message),
  });
  await vi.advanceTimersByTimeAsync(30_000);
  expect(told).toEqual([expected]);
  connection.close();
});

it.each([
  ['some seconds later', 5000, false, 6000],
  ['later than anyone would wait', Number.POSITIVE_INFINITY, false, SETTLING],
  ['after the client has left', 5000, true, null],
])('waits until the broker lists the accounts that it has connected: %s', async (_, takes, isLeft, expected) => {
  createConnection.mockImplementation(() => new Promise((_, reject) => setTimeout(reject, 1000, refusal({}))));
  const told: unknown[] = [];
  const connection = new TradingConnection();
  const tell = (outcome: string) => () => told.push([outcome, Date.now() - createdAt]);
  const reload = vi.fn();
  const reloads = settled.subscribe(reload);
  connection.connect(request, { onConnected: tell('connected'), onFailed: tell('failed') });
  await vi.advanceTimersByTimeAsync(0);
  const createdAt = Date.now();
  connectedAt = createdAt + takes;
  latestService().push({ channel: 'AccountCreated' });
  if (isLeft) connection.close();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(told).toEqual(expected === null ? [] : [['connected', expected]]);
  expect(reload).toHaveBeenCalledOnce();
  reloads.unsubscribe();
});
