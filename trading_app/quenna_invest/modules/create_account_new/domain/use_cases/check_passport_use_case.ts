import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { isRefusal } from '~/core/src/extensions/response_extension';
import { base64Of } from '~/platform/base64';
import { HttpFailure } from '~/platform/http/client';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { hasReason } from '~/trading_app/core/common/is_answered';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import {
  identityDocument,
  passportDataFromClient,
} from '~/trading_app/quenna_invest/modules/create_account_new/data/models/client_forms';
import type { PassportFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/passport_form_data';
import { passportUpdate } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/profile_request';
import type { UploadPassportResponse } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/upload_passport_response';
import type { ClientModel, Document } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';

function ifReadable(answer: UploadPassportResponse): UploadPassportResponse {
  if (answer.parsingOk !== false) return answer;
  const { velkorOpenAccountDocumentParseError, velkorOpenAccountDocumentParseErrorGeneric } = CoreL10n.current;
  const reasons = answer.parsingErrors?.join(', ');
  throw new ShownError(
    reasons ? velkorOpenAccountDocumentParseError(reasons) : velkorOpenAccountDocumentParseErrorGeneric,
  );
}

/** The passport as the client has last corrected it, for those who leave the page and come back. */
let corrected: PassportFormData | null = null;
/** The latest correction that the cabinet has taken. */
let taken: PassportFormData | null = null;
SessionEnd.stream.subscribe(() => {
  corrected = taken = null;
});

/** Has the cabinet compare a photo of the client's passport with what they have entered. */
export class CheckPassportUseCase extends UseCase {
  private readonly api = sl(CabinApiService);

  /** As last corrected: a stale server of the cabinet answers with the passport before, which would undo that. */
  passportOf(client: ClientModel): PassportFormData {
    return corrected ?? passportDataFromClient(client);
  }

  async uploadPhoto(clientId: Id, photo: File): Promise<UploadPassportResponse> {
    const extension = photo.name.split('.').at(-1)?.toLowerCase();
    const data = await base64Of(photo);
    const file = { clientId, data, extension, fileName: photo.name, fileTypeId: 'passScan', isAvatarPhoto: false };
    return ifReadable(await this.api.uploadFile(file, clientId));
  }

  /** Sends corrected data, with which the cabinet compares the photo again. */
  async correct(client: ClientModel, passport: PassportFormData): Promise<UploadPassportResponse> {
    // Not only after the answer, which may be late or lost: a client who leaves would send the old passport again.
    corrected = passport;
    return this.update(client, passport, { idDocumentTypeId: 'Passport', priority: 0 });
  }

  /** Compares the photo again with the data that the client has entered. */
  async repeat(client: ClientModel): Promise<UploadPassportResponse> {
    return this.update(client, this.passportOf(client));
  }

  private async update(
    { clientId, person }: ClientModel,
    passport: PassportFormData,
    changes: Parameters<Document['copyWith']>[0] = {},
  ): Promise<UploadPassportResponse> {
    const document = identityDocument(person);
    if (document === null) throw new Error('The client has shown no document');
    const body = passportUpdate(clientId, passport, document.copyWith(changes));
    try {
      const answer = ifReadable(await this.api.updateProfilePassport(body));
      if (corrected === passport) taken = passport;
      return answer;
    } catch (failure) {
      const answer = failure instanceof HttpFailure ? failure.answer : null;
      const isRefused = isRefusal(failure) || (answer !== null && hasReason(answer));
      // Not the correction before: it may be the same one, whose refusal was lost.
      if (isRefused && corrected === passport) corrected = taken;
      throw failure;
    }
  }
}
