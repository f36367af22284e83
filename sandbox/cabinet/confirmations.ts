import { Refusal } from '../refusal.ts';
import { isSmsCode } from '../sms.ts';

/** The codes that were sent, by their tokens. The owner of a code is a phone number or an e-mail address. */
export class Confirmations {
  private readonly owners = new Map<string, string>();
  private count = 0;

  send(owner: string): string {
    this.count += 1;
    const token = `confirmation-${this.count}`;
    this.owners.set(token, owner);
    return token;
  }

  check(owner: string, token = '', code?: string): void {
    if (this.owners.get(token) !== owner) throw new Refusal(201, 'Request a new code');
    if (!isSmsCode(code)) throw new Refusal(202, 'Invalid code', { type: 'InvalidConfirmationCode' });
    this.owners.delete(token);
  }
}
