import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { orFindDone } from '~/trading_app/core/common/is_answered';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import { SignDocs } from '~/trading_app/modules/common/presentation/signing/sign_docs';
import { GetUserClientUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';

interface OpeningDocuments {
  readonly signing: Signing;
  readonly internalRegulationsUrl: string;
}

/** What the client signs to get an account: all of it with one code. */
export class OpeningDocumentsUseCase extends UseCase {
  private readonly api = sl(CabinApiService);
  private readonly appStorage = sl(CoreAppStorage);
  private readonly getClient = sl(GetUserClientUseCase);

  async execute(clientId: Id): Promise<OpeningDocuments> {
    const { api } = this;
    const files = await Promise.all([
      api.getOpeningApplication(clientId),
      api.getApplicationAgreement(clientId),
      api.getClientDocument(clientId, 'PersonalDataProcessingConsent'),
    ]);
    const texts = CoreL10n.current;
    const titles = [
      texts.velkorOpenAccountDocAccountOpeningApplication,
      texts.velkorOpenAccountDocApplicationAgreement,
      texts.velkorOpenAccountDocPersonalDataProcessingConsent,
    ];
    const signDocs = new SignDocs();
    const docs = files.map((file, index) => signDocs.read(titles[index] ?? '', file));
    const docIds = files.flatMap(({ clientFileId }) => clientFileId ?? []);
    const language = (await this.appStorage.getLocale()) ?? 'en';
    const regulations = sl(AppRemoteConfig).documents.find(
      ({ id, lang }) => id === 'internalRegulations' && lang === language,
    );
    return {
      internalRegulationsUrl: regulations?.url ?? '',
      signing: {
        docs,
        async sendCode() {
          if (docIds.length === 0) throw new ShownError(texts.velkorOpenAccountDocumentsNotAvailable);
          return api.getMultiSignToken(clientId, docIds);
        },
        sign: ({ confirmationCode: code, confirmationToken: token }) =>
          orFindDone(api.signMultipleDocuments({ docIds, code, token }, clientId), async () => {
            const { clientVerification } = await this.getClient.execute();
            return clientVerification.clientSignedAgreement;
          }),
      },
    };
  }
}
