/** Goes to the broker with the request that the client has confirmed. */
export interface Confirmation {
  readonly confirmationToken: string;
  readonly confirmationCode: string;
}

/** Something that happens once the client has confirmed it with a code. */
export class SmsConfirmation {
  /** Null until a code was sent. */
  private token: string | null = null;

  /**
   * `sendCode` has a code sent, and answers with the token that goes with it. `act` does what is confirmed. The page that
   * takes the code asks for the first one, unless `begin` has done so.
   */
  constructor(
    private readonly sendCode: () => Promise<string>,
    private readonly act: (given: Confirmation) => Promise<unknown>,
  ) {}

  /** Has the first code sent before the page for it opens. If that fails, clients read the error where they are. */
  static async begin(
    sendCode: () => Promise<string>,
    act: (given: Confirmation) => Promise<unknown>,
  ): Promise<SmsConfirmation> {
    const confirmation = new SmsConfirmation(sendCode, act);
    await confirmation.resend();
    return confirmation;
  }

  get isSent(): boolean {
    return this.token !== null;
  }

  async resend(): Promise<void> {
    this.token = await this.sendCode();
  }

  confirm(confirmationCode: string): Promise<unknown> {
    return this.act({ confirmationToken: this.token ?? '', confirmationCode });
  }
}
