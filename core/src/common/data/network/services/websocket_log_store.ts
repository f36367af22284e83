import { maskMessage } from '~/core/src/common/data/network/log_redaction';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { DateTime } from '~/platform/date_time';
import { decodeJson, encodeJson } from '~/platform/json';

/** Of each stream. */
const MOST_LINES = 1000;
const MOST_BYTES = 2_000_000;
const LONGEST_LINE = 10_000;

function cut(line: string): string {
  return line.length > LONGEST_LINE ? `${line.slice(0, LONGEST_LINE)}… (${line.length} characters)` : line;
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

interface StreamLog {
  /** Bytes, since a slice of a string keeps the whole string in memory. */
  readonly lines: { readonly time: DateTime; readonly text: Uint8Array }[];
  size: number;
}

/** The latest traffic of the live streams, without its secrets, for support. It stays in memory until sign-out. */
export class WebsocketLogStore {
  static readonly instance = new WebsocketLogStore();

  private readonly streams = new Map<string, StreamLog>();

  constructor() {
    SessionEnd.stream.subscribe(() => this.streams.clear());
  }

  /** Answers with what it keeps of the text. Only `dump` formats the JSON, since streams are busy. */
  add(stream: string, given: string): string {
    const log = this.streams.get(stream) ?? { lines: [], size: 0 };
    this.streams.set(stream, log);
    const masked = maskMessage(cut(given));
    const text = new TextEncoder().encode(masked);
    log.lines.push({ time: DateTime.now(), text });
    log.size += text.length;
    while (log.lines.length > MOST_LINES || log.size > MOST_BYTES) log.size -= log.lines.shift()?.text.length ?? 0;
    return masked;
  }

  dump(): string {
    return [...this.streams]
      .map(([stream, { lines }]) => {
        const written = lines.map(({ time, text }) => `${time.toIso()} ${readable(new TextDecoder().decode(text))}`);
        return `== ${stream} ==\n${written.join('\n')}\n\n`;
      })
      .join('')
      .trimEnd();
  }
}
