/** What the broker does not do, with the code and the text that it tells the client. */
export class Refusal extends Error {
  readonly code: number;
  /** A name that the cabinet gives to some of its refusals. */
  readonly type: string | undefined;

  constructor(code: number, message: string, type?: string) {
    super(message);
    this.code = code;
    this.type = type;
  }
}
