interface Details {
  readonly status?: number;
  /** A name that some backends give to their refusals. */
  readonly type?: string;
}

/** What a backend does not do, with the code and the text that it tells the client. */
export class Refusal extends Error {
  readonly code: number;
  readonly status: number;
  readonly type: string | undefined;

  constructor(code: number, message: string, { status = 400, type }: Details = {}) {
    super(message);
    this.code = code;
    this.status = status;
    this.type = type;
  }
}
