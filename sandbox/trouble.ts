import type { SandboxAnswer } from './backend.ts';

/** How to spoil the next answers to requests whose "METHOD https://host/path" contains `match`. */
export interface Trouble {
  readonly match: string;
  /** How many requests it strikes; 1 by default. */
  readonly times?: number;
  readonly status?: number;
  readonly body?: unknown;
  readonly delay?: number;
  /** Does what the request asks, but drops the connection instead of answering. */
  readonly drop?: boolean;
  /** Answers with JSON that breaks off. */
  readonly malformed?: boolean;
}

export class DroppedConnection extends Error {}

export class Troubles {
  private waiting: { trouble: Trouble; left: number }[] = [];

  ask(trouble: Trouble): void {
    this.waiting.push({ trouble, left: trouble.times ?? 1 });
  }

  /** Passes an answer on, or spoils it when a test asked for that. */
  async strike(call: string, respond: () => Promise<SandboxAnswer>): Promise<SandboxAnswer> {
    const hit = this.waiting.find(({ trouble }) => call.includes(trouble.match));
    if (hit === undefined) return respond();
    hit.left -= 1;
    this.waiting = this.waiting.filter(({ left }) => left > 0);
    const { delay = 0, drop, malformed, status, body } = hit.trouble;
    await new Promise((resolve) => setTimeout(resolve, delay));
    if (drop) {
      await respond();
      throw new DroppedConnection();
    }
    const headers = { 'content-type': 'application/json' };
    if (malformed) return { status: status ?? 200, headers, body: Buffer.from('{"data": [') };
    if (status === undefined) return respond();
    return { status, headers, body: Buffer.from(JSON.stringify(body ?? null)) };
  }
}
