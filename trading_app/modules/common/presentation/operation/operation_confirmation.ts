import { CoreL10n } from '~/core/generated/l10n';
import { launch, orSay, ShownError } from '~/core/src/common/config/launch';
import { textForm } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import { SmsConfirmation } from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { validationMessage } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import {
  OtpOperationSignUseCase,
  SendSignOtpUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import type { SignArgs } from './sign_args';

type SignedOperation = Pick<SignArgs, 'account' | 'agreement' | 'operationId'>;

/** Signs an operation at the partner broker. Where no code can be sent, no message is shown. */
export function operationConfirmation({ account, agreement, operationId }: SignedOperation): SmsConfirmation {
  const operation = { operationId, agreementNumber: agreement };
  return new SmsConfirmation(
    async () => {
      await orSay(sl(SendSignOtpUseCase).execute(operation), '');
      return '';
    },
    async ({ confirmationCode: code }) => {
      const { success, validations, errorMessage } = await sl(OtpOperationSignUseCase).execute({ ...operation, code });
      if (success !== true) {
        const said = validationMessage(validations) ?? errorMessage;
        throw new ShownError(said ? textForm(said) : CoreL10n.current.incorrectCode);
      }
      void launch(sl(ForceUpdateUseCase).execute({ accountId: account?.accountId }));
    },
  );
}
