import { CoreL10n } from '~/core/generated/l10n';
import { orSay, ShownError } from '~/core/src/common/config/launch';
import { readObject, textForm } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { orFindDone } from '~/trading_app/core/common/is_answered';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SmsConfirmation } from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { LeadSmsRequest } from '~/trading_app/modules/open_account/data/models/lead_sms_request/lead_sms_request';
import { RegisterCodeUseCase } from './use_cases/register_code_use_case';

interface Answer {
  readonly success: boolean | null;
  readonly errorMessage: unknown;
}

/** Throws where the partner broker refused, with its message or else with `otherwise`. */
export function accept<T extends Answer>(answer: T, otherwise = ''): T {
  const { success, errorMessage } = answer;
  if (success !== true) throw new ShownError(errorMessage ? textForm(errorMessage) : otherwise);
  return answer;
}

/** What someone who opens an account at the partner broker confirms with a code. */
export class LeadConfirmations {
  private readonly api = sl(BrisolApiService);
  private readonly registerCode = sl(RegisterCodeUseCase);

  constructor(private readonly uid: string) {}

  /** Confirms the client's phone number, and registers a login with this password. */
  registration(password: string, onRegistered: (login: string) => void): SmsConfirmation {
    return new SmsConfirmation(
      async () => (await this.api.sendRegisterCode(this.uid)).sessionId ?? '',
      async ({ confirmationToken: sessionId, confirmationCode: code }) => {
        if (sessionId === '') throw new ShownError('');
        const request = new LeadSmsRequest({ code, confirmPassword: password, password, id: this.uid, sessionId });
        const { success, login, errorMessage } = await this.registerCode.execute(request);
        accept({ success: success && login !== null, errorMessage });
        onRegistered(login ?? '');
      },
    );
  }

  /** Confirms the client's e-mail address. */
  email(email: string): SmsConfirmation {
    return new SmsConfirmation(
      async () => {
        await this.api.sendEmailCode(this.uid, email);
        return '';
      },
      async ({ confirmationCode: code }) => {
        const { data } = await this.api.verifyEmail(this.uid, { email, code });
        if (readObject(data).isValid !== true) throw new ShownError(CoreL10n.current.emailNotConfirmed);
      },
    );
  }

  /** Confirms that the client's codes count as signatures. */
  documentExchange(): SmsConfirmation {
    return new SmsConfirmation(
      async () => accept(await this.api.edoSendCode(this.uid)).sessionId ?? '',
      async ({ confirmationToken: sessionId, confirmationCode: code }) => {
        if (sessionId === '') throw new ShownError(CoreL10n.current.somethingWentWrong);
        accept(await orSay(this.api.edoSign(this.uid, { code, id: this.uid, sessionId }), ''));
      },
    );
  }

  /** Confirms that the client has read about the risks. */
  review(): SmsConfirmation {
    return new SmsConfirmation(
      async () => {
        await this.api.reviewSendCode(this.uid);
        return '';
      },
      async ({ confirmationCode: code }) => {
        const { success, errorMessage } = await this.api.reviewSignCode(this.uid, { code, id: this.uid });
        accept({ success: success && !errorMessage, errorMessage }, CoreL10n.current.somethingWentWrong);
      },
    );
  }

  /** Signs the contract, which opens the account. Support will know the client by the `codeword`. */
  contract(operationId: Id, codeword: string): SmsConfirmation {
    const { errorOccurred } = CoreL10n.current;
    return new SmsConfirmation(
      async () => accept(await this.api.documentSendCode(this.uid, operationId), errorOccurred).sessionId ?? '',
      async ({ confirmationCode: code }) => {
        const answer = this.api.signDocument(this.uid, { id: this.uid, code, codeword });
        const signing = answer.then((signed) => accept(signed, errorOccurred));
        await orFindDone(signing, () => this.isContractSigned());
      },
    );
  }

  private async isContractSigned(): Promise<boolean> {
    const { status } = await this.api.getLeadsStatus(this.uid);
    return status === 'documentSigned' || status === 'finished';
  }
}
