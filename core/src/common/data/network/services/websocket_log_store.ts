import { DateTime } from '~/platform/date_time';
import { decodeJson, encodeJson } from '~/platform/json';

const MOST_LINES = 1000;

const secrets = 'apiKey|api_key|token|accessToken|refreshToken|pushToken|authorization|jwt|password';
const SECRET_MEMBER = new RegExp(`("(?:${secrets})"\\s*:\\s*)"[^"\\\\]*(?:\\\\.[^"\\\\]*)*"?`, 'gi');

/** Hides the secrets of a message, which may be no JSON at all or break off. */
function maskMessage(message: string): string {
  const masked = message.replace(SECRET_MEMBER, '$1"***"');
  return masked.startsWith('Bearer ') ? 'Bearer ***' : masked;
}

/** Spreads the JSON of a message that came "in" or went "out" over lines. */
function readable(line: string): string {
  const [, direction, json] = /^(in|out) (.*)$/s.exec(line) ?? [];
  if (json === undefined) return line;
  try {
    return `${direction}\n${encodeJson(decodeJson(json), { indent: 2 })}`;
  } catch {
    return line;
  }
}

/** The latest traffic of the live streams, without its secrets, for support. It stays in memory. */
export class WebsocketLogStore {
  static readonly instance = new WebsocketLogStore();

  private readonly streams = new Map<string, { readonly time: DateTime; readonly text: string }[]>();

  /** Answers with what it keeps of the text. Streams are busy: a line is made readable when someone reads it. */
  add(stream: string, given: string): string {
    const lines = this.streams.get(stream) ?? [];
    this.streams.set(stream, lines);
    const text = maskMessage(given);
    lines.push({ time: DateTime.now(), text });
    if (lines.length > MOST_LINES) lines.shift();
    return text;
  }

  dump(): string {
    return [...this.streams]
      .map(([stream, lines]) => {
        const written = lines.map(({ time, text }) => `${time.toIso()} ${readable(text)}`);
        return `== ${stream} ==\n${written.join('\n')}\n\n`;
      })
      .join('')
      .trimEnd();
  }
}
