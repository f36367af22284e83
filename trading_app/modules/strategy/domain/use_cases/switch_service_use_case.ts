import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { textForm } from '~/platform/fields';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { orFindDone } from '~/trading_app/core/common/is_answered';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import type { ServiceActivationResponse } from '~/trading_app/modules/strategy/data/models/service_activation';
import { GetSignDocsUseCase } from './get_sign_docs_use_case';

/** The cabinet refuses some requests with a status of success and `isSuccess: false`. */
function accepted(answer: ServiceActivationResponse): ServiceActivationResponse {
  if (answer.isSuccess) return answer;
  const { unsuccessReason } = answer;
  throw new ShownError(unsuccessReason ? textForm(unsuccessReason) : CoreL10n.current.errorOccurred);
}

interface Switching {
  readonly isOn: boolean;
  /** Whether an agreement has the service. */
  readonly isIn: (agreement: AgreementModel) => boolean | null;
}

/** Begins to switch a paid service of an account on or off. That is done once the client has signed the documents. */
export class SwitchServiceUseCase extends UseCase {
  private readonly api = sl(CabinApiService);
  private readonly getSignDocs = sl(GetSignDocsUseCase);
  private readonly mainApi = sl(MainApiService);
  /** What the cabinet has started, until its documents are loaded: a retry goes on with it instead of starting anew. */
  private readonly begun = new Map<string, ServiceActivationResponse>();

  async execute(account: AccountModel, serviceId: Id, { isOn, isIn }: Switching): Promise<Signing> {
    const { api } = this;
    const isDone = async () => {
      const { agreementId } = account;
      return agreementId !== null && (isIn(await this.mainApi.getAgreementsById(agreementId)) === true) === isOn;
    };
    // Other accounts share the agreement, and may have switched it before: any wrong code would pass for a signature.
    const wasDone = isDone().catch(() => true);
    const portfolioCode = account.account ?? '';
    const switching = [portfolioCode, serviceId, isOn].join(' ');
    const start = () =>
      isOn
        ? api.startServiceActivation(portfolioCode, serviceId)
        : api.startServiceDeactivation(portfolioCode, serviceId);
    const begun = this.begun.get(switching) ?? accepted(await start());
    const { serviceActionId, documents } = begun;
    if (!serviceActionId) throw new ShownError(CoreL10n.current.errorOccurred);
    this.begun.set(switching, begun);
    const action = { portfolioCode, serviceActionId };
    const docs = await this.getSignDocs.execute({ ...action, documents: documents ?? [] });
    this.begun.delete(switching);
    return {
      docs,
      sendCode: () => api.getServiceConfirmation(portfolioCode, serviceActionId),
      sign: async (confirmation) => {
        const body = { ...action, ...confirmation };
        const completing = isOn ? api.completeServiceActivation(body) : api.completeServiceDeactivation(body);
        await orFindDone(completing.then(accepted), async () => {
          if (await wasDone) throw new Error('The agreement cannot tell who has switched the service');
          return isDone();
        });
      },
    };
  }
}
