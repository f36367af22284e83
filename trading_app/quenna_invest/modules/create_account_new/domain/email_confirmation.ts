import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { DateTime } from '~/platform/date_time';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { orFindDone } from '~/trading_app/core/common/is_answered';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { GetUserClientUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import { cabinetLanguage } from './cabinet_language';

/** An e-mail address that the client confirms with the code sent to it. */
export class EmailConfirmation {
  private isConfirmed = false;

  private constructor(
    readonly email: string,
    private readonly clientId: Id,
    private readonly contactId: Id,
    /** Came in answer to the request for the code. The cabinet wants it back together with the code. */
    private readonly token: string,
  ) {}

  /** Requests the code, in the app's language. */
  static async begin(clientId: Id, email: string, hasLeft: () => boolean): Promise<EmailConfirmation> {
    const api = sl(CabinApiService);
    const locale = (await sl(CoreAppStorage).getLocale()) ?? 'en';
    await api.updateLanguage(clientId, cabinetLanguage(locale));
    // Race: they may have confirmed another address by now.
    if (hasLeft()) throw new Error('The client has left');
    const updatedAt = DateTime.now().toUtc().toIso();
    const contact = { contactTypeId: 'email', value: email, priority: 0, updatedAt };
    const contactId = await api.addEmailContact(contact, clientId);
    return new EmailConfirmation(email, clientId, contactId, await api.emailGetCode(email));
  }

  /** Does nothing where the cabinet has confirmed the address already. */
  async finish(code: string): Promise<void> {
    if (this.isConfirmed) return;
    const { email, contactId, token, clientId } = this;
    // The cabinet knows these codes as numbers, without zeros in front.
    const number = String(Number(code));
    const confirming = sl(CabinApiService).confirmEmail({ email, code: number, contactId, token }, clientId);
    await orFindDone(confirming, async () => {
      const { clientVerification } = await sl(GetUserClientUseCase).execute();
      return clientVerification.emailIsVerified;
    });
    this.isConfirmed = true;
  }
}
