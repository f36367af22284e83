import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';

/** A face that has passed the liveness check. */
export interface Face {
  /** JPEG in Base64. */
  readonly image: string;
  /** The id of the session at the service that checks faces. */
  readonly transactionId: string;
}

/** `taken` means that another client has the same passport. */
type Outcome = 'right' | 'unlike' | 'taken';

/** Has the cabinet compare a face with the passport's, and then the passport with those of other clients. */
export class CheckFaceUseCase extends UseCase {
  private readonly api = sl(CabinApiService);
  /** The `transactionId` of the face that matched the passport. */
  private matched = '';

  /** Whether the face has matched the passport. A retry does not compare it again. */
  hasMatched({ transactionId }: Face): boolean {
    return this.matched === transactionId;
  }

  async execute(clientId: Id, face: Face): Promise<Outcome> {
    if (!this.hasMatched(face)) {
      const { image, transactionId } = face;
      const body = {
        clientId,
        data: image,
        description: 'selfie',
        extension: 'jpg',
        fileName: 'selfie.jpg',
        fileTypeId: 'undefined',
        transactionId,
      };
      const { matchSuccess } = await this.api.livenessCheck({ body, clientId, transactionId });
      if (!matchSuccess) return 'unlike';
      this.matched = transactionId;
    }
    return (await this.api.checkDocumentUniqueness(clientId)) ? 'right' : 'taken';
  }
}
