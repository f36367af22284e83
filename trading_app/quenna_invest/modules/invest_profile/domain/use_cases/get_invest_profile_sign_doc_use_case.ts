import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { type SignDoc, SignDocs } from '~/trading_app/modules/common/presentation/signing/sign_docs';

interface GetSignDocParams {
  readonly clientId: Id;
  readonly documentId: Id;
}

/** The document to sign, which the cabinet made of the client's answers. Fails where there is no file to read. */
export class GetInvestProfileSignDocUseCase extends UseCase {
  private readonly api = sl(CabinApiService);

  async execute({ clientId, documentId }: GetSignDocParams): Promise<SignDoc> {
    const { errorOccurred, investmentProfileCertificate } = CoreL10n.current;
    const doc = new SignDocs().read(investmentProfileCertificate, await this.api.getClientFile(clientId, documentId));
    if (doc.file === null) throw new ShownError(errorOccurred);
    return doc;
  }
}
