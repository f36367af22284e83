import { Capacitor } from '@capacitor/core';

export interface WireRequest {
  readonly method: string;
  readonly url: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: Uint8Array<ArrayBuffer> | null;
  /** The longest wait for the connection, in milliseconds; null waits for ever. */
  readonly connectTimeout: number | null;
  /** The longest wait for the next piece of the answer, in milliseconds; null waits for ever. */
  readonly receiveTimeout: number | null;
}

export interface WireAnswer {
  readonly status: number;
  /** Names in lower case. */
  readonly headers: Readonly<Record<string, string>>;
  readonly body: Uint8Array<ArrayBuffer>;
}

export type TransportProblem =
  | 'connectionTimeout'
  | 'receiveTimeout'
  | 'badCertificate'
  | 'connectionError'
  /** There was a connection, and the server may have got the request. */
  | 'connectionLost'
  /** The phone's memory cannot hold the answer. */
  | 'tooLarge';

/** Why no answer arrived. */
export class TransportError extends Error {
  override readonly name = 'TransportError';

  constructor(
    readonly problem: TransportProblem,
    message: string,
    options?: ErrorOptions,
  ) {
    super(message, options);
  }
}

/** Sends one request, and does not follow redirects. */
export type Transport = (request: WireRequest) => Promise<WireAnswer>;

/** The phone's own HTTP. In a browser the app's own server forwards requests. */
export const platformTransport: Transport = async (request) => {
  if (Capacitor.isNativePlatform()) return (await import('./native_transport')).nativeTransport(request);
  return (await import('./relay_transport')).relayTransport(request);
};
