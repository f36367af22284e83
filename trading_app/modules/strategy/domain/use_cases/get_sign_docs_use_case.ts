import { CoreL10n } from '~/core/generated/l10n';
import { sl, UseCase } from '~/platform/locator';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { type SignDoc, SignDocs } from '~/trading_app/modules/common/presentation/signing/sign_docs';
import type { ServiceActivationDoc } from '~/trading_app/modules/strategy/data/models/service_activation';

interface GetSignDocsParams {
  readonly portfolioCode: string;
  readonly serviceActionId: string;
  readonly documents: readonly ServiceActivationDoc[];
}

function titleOf({ name, nameRu, nameAm }: ServiceActivationDoc): string | null {
  const translations = { ru: nameRu, hy: nameAm, en: null };
  return translations[CoreL10n.locale] ?? name;
}

/** Fetches the documents of a service that is being switched. Fails if one does not load: it would be signed unread. */
export class GetSignDocsUseCase extends UseCase {
  private readonly api = sl(CabinApiService);

  execute({ portfolioCode, serviceActionId, documents }: GetSignDocsParams): Promise<readonly SignDoc[]> {
    const files = new SignDocs();
    return Promise.all(
      documents.map(async (document) => {
        const docId = document.clientFileId ?? 0;
        const sent = await this.api.getServiceActionDoc({ docId, portfolioCode, serviceActionId });
        return files.read(titleOf(document) ?? sent.fileName ?? '', sent);
      }),
    );
  }
}
