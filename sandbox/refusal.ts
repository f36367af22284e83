interface Details {
  readonly status?: number;
  /** A name that some backends give to their refusals. */
  readonly type?: string;
}

/** Thrown by an endpoint that refuses a request, with the code and the text of its answer. */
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
