import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import { readObject, textForm } from '~/platform/fields';
import { type HttpAnswer, HttpFailure, isOfGateway } from '~/platform/http/client';
import { decodeJson, type JsonObject } from '~/platform/json';

function members({ data }: HttpAnswer): JsonObject {
  return typeof data === 'object' && data !== null && !Array.isArray(data) ? (data as JsonObject) : {};
}

/** Whether a firewall has answered: with HTML, or as in "error code: 1015". */
const isOfFirewall = (data: unknown) => typeof data === 'string' && /^\s*(<|error code: \d+\s*$)/.test(data);

/** The whole body where it is no JSON, unless it comes from a firewall or a gateway. */
function sentence(answer: HttpAnswer): string | null {
  const { data } = answer;
  return typeof data !== 'string' || isOfFirewall(data) || isOfGateway(answer) ? null : data;
}

function textMember(answer: HttpAnswer, name: string): string | null {
  const member = members(answer)[name];
  return typeof member === 'string' ? member : sentence(answer);
}

/** The field that the body names first. A decoded object would begin with names that are numbers. */
function firstField({ body }: HttpAnswer): string {
  const [, name = '""'] = /"errors"\s*:\s*\{\s*("(?:[^"\\]|\\.)*")/.exec(new TextDecoder().decode(body)) ?? [];
  return JSON.parse(name) as string;
}

function firstError(answer: HttpAnswer): string | null {
  const { errors } = members(answer);
  if (Array.isArray(errors)) return errors.length === 0 ? null : textForm(errors);
  if (typeof errors !== 'object' || errors === null) return null;
  const first = (errors as JsonObject)[firstField(answer)] ?? null;
  if (!Array.isArray(first)) return first === null ? null : textForm(first);
  return first.length === 0 ? null : textForm(first[0]);
}

/** What a server says in the body of a refusal; null where it says nothing of the kind. */
export const XResponse = {
  parsedMessage: (answer: HttpAnswer) => textMember(answer, 'message'),
  parsedError: (answer: HttpAnswer) => textMember(answer, 'error'),
  parsedDetail: (answer: HttpAnswer) => textMember(answer, 'Detail'),
  parsedTitle: (answer: HttpAnswer) => textMember(answer, 'Title'),

  /** The first of the errors that are sorted by field, or all that stand in a list. */
  parsedErrorsList: (answer: HttpAnswer) => sentence(answer) ?? firstError(answer),

  /** The first of all these that says something. */
  parsedReason(answer: HttpAnswer): string | null {
    const { parsedMessage, parsedError, parsedErrorsList, parsedDetail, parsedTitle } = XResponse;
    const said = [parsedMessage, parsedError, parsedErrorsList, parsedDetail, parsedTitle].map((read) => read(answer));
    return said.find((text) => text?.trim()) ?? null;
  },

  /** The status in the body, which need not be that of the answer. */
  parsedStatus: (answer: HttpAnswer) => NetworkParser.parseInt(members(answer).status),

  parsedCode: (answer: HttpAnswer) => NetworkParser.parseInt(members(answer).code ?? members(answer).type),

  parsedResponseType(answer: HttpAnswer): string | null {
    const { responseType, ResponseType } = members(answer);
    const type = responseType ?? ResponseType;
    return typeof type === 'string' && type !== '' ? type : null;
  },

  /** The message in the refusal of a download, whose body arrives as bytes. Fails when that is no JSON object. */
  parsedBytes({ data }: HttpAnswer): string | null {
    if (!(data instanceof Uint8Array)) return null;
    const { message } = readObject(decodeJson(new TextDecoder('utf-8', { fatal: true }).decode(data)));
    return message === undefined || message === null ? null : textForm(message);
  },
};

/** The type that a server gives its refusal, as in "InsufficientFunds"; null for every other failure. */
export function refusalType(failure: unknown): string | null {
  const answer = failure instanceof HttpFailure ? failure.answer : null;
  return answer && XResponse.parsedResponseType(answer);
}

/** Whether the server itself has refused. A firewall's page does not count, nor a 429 after too many requests. */
export function isRefusal(failure: unknown): boolean {
  const answer = failure instanceof HttpFailure ? failure.answer : null;
  if (answer === null || isOfFirewall(answer.data)) return false;
  return answer.status >= 400 && answer.status < 500 && answer.status !== 429;
}
