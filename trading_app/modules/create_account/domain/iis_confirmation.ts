import { orSay, ShownError } from '~/core/src/common/config/launch';
import { readObject, textForm } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SmsConfirmation } from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import { SendSignOtpUseCase } from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';

async function sign(operationId: Id, code: string): Promise<void> {
  const agreement = await sl(HomeDataSource).requireAgreement('iisConfirmation');
  const answer = await sl(BrisolApiService).signIisOtpOperation(agreement, { code, operationId });
  if (answer.success === true) return;
  const [first] = answer.validations ?? [];
  throw new ShownError(textForm((first && readObject(first).message) ?? answer.errorMessage ?? ''));
}

/** Signs the application for an individual investment account. Where no code can be sent, no message is shown. */
export function iisConfirmation(operationId: Id): SmsConfirmation {
  return new SmsConfirmation(
    async () => {
      await orSay(sl(SendSignOtpUseCase).execute({ operationId }), '');
      return '';
    },
    ({ confirmationCode }) => sign(operationId, confirmationCode),
  );
}
