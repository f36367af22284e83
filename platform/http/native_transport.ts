import { registerPlugin } from '@capacitor/core';
import { base64Of, fromBase64 } from '../base64';
import { TransportError, type TransportProblem, type WireAnswer, type WireRequest } from './transport';

/** On the phone `platform/android/WireHttpPlugin.java`. Bodies are Base64, which the bridge leaves unchanged. */
interface WireHttpPlugin {
  send(request: {
    method: string;
    url: string;
    headers: Readonly<Record<string, string>>;
    body?: string;
    connectTimeout: number;
    receiveTimeout: number;
  }): Promise<{ status: number; headers: Record<string, string>; body: string }>;
}

const plugin = registerPlugin<WireHttpPlugin>('WireHttp');

function toTransportError(error: unknown): TransportError {
  const { code, message } = error as { code?: TransportProblem; message?: string };
  return new TransportError(code ?? 'connectionError', message ?? 'The server cannot be reached', { cause: error });
}

export async function nativeTransport({
  body,
  connectTimeout,
  receiveTimeout,
  ...request
}: WireRequest): Promise<WireAnswer> {
  try {
    const answer = await plugin.send({
      ...request,
      ...(body && { body: await base64Of(new Blob([body])) }),
      connectTimeout: connectTimeout ?? 0,
      receiveTimeout: receiveTimeout ?? 0,
    });
    return { ...answer, body: fromBase64(answer.body) };
  } catch (error) {
    throw toTransportError(error);
  }
}
