import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { WebsocketService } from '~/core/testing/websocket_service';
import { TradingConnection } from './trading_connection';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it.each([
  ['opens after a while', 4000, false, 4000],
  ['does not open', 60_000, false, 10_000],
  ['opens after the client has left', 4000, true, null],
])('asks for the connection once its stream can tell of it: it %s', async (_, opening, isLeft, expected) => {
  vi.spyOn(WebsocketService.prototype, 'connectWS').mockImplementation(
    () => new Promise((resolve) => setTimeout(resolve, opening)),
  );
  const began = Date.now();
  let askedAfter: number | null = null;
  const connection = new TradingConnection();
  const ask = async () => {
    askedAfter = Date.now() - began;
  };
  connection.connect(ask, { onConnected: () => {}, onFailed: () => {} });
  if (isLeft) connection.close();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(askedAfter).toBe(expected);
  connection.close();
});
