/** What the broker is told with something that the client has confirmed. */
export interface Confirmation {
  readonly confirmationToken: string;
  readonly confirmationCode: string;
}

/** Something that happens once the client has confirmed it with the code of an SMS, which is on its way. */
export class SmsConfirmation {
  private constructor(
    private token: string,
    private readonly sendCode: () => Promise<string>,
    private readonly act: (given: Confirmation) => Promise<unknown>,
  ) {}

  /** `sendCode` has a code sent, and answers with the token that goes with it. `act` does what is confirmed. */
  static async begin(
    sendCode: () => Promise<string>,
    act: (given: Confirmation) => Promise<unknown>,
  ): Promise<SmsConfirmation> {
    return new SmsConfirmation(await sendCode(), sendCode, act);
  }

  async resend(): Promise<void> {
    this.token = await this.sendCode();
  }

  confirm(confirmationCode: string): Promise<unknown> {
    return this.act({ confirmationToken: this.token, confirmationCode });
  }
}
