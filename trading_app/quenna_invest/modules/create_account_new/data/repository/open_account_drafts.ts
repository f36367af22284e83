import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { writeDocument } from '~/platform/files';
import { decodeJson, encodeJson } from '~/platform/json';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { PassportFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/passport_form_data';
import { PersonalInfoFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/personal_info_form_data';

interface Drafts {
  readonly passportData: PassportFormData | null;
  readonly personalInfoData: PersonalInfoFormData | null;
}

/** A draft that cannot be read counts as none. */
async function readDraft<T>(stored: Promise<string | null>, fromJson: (json: unknown) => T): Promise<T | null> {
  try {
    const text = await stored;
    return text ? fromJson(decodeJson(text)) : null;
  } catch {
    return null;
  }
}

/** What the client has entered so far, for when they come back. */
export class OpenAccountDrafts {
  constructor(private readonly secureStorage: SecureStorage) {}

  async read(): Promise<Drafts> {
    const { secureStorage } = this;
    return {
      passportData: await readDraft(secureStorage.getOpenAccountPassportDraft(), (json) =>
        PassportFormData.fromJson(json),
      ),
      personalInfoData: await readDraft(secureStorage.getOpenAccountPersonalInfoDraft(), (json) =>
        PersonalInfoFormData.fromJson(json),
      ),
    };
  }

  async save({ passportData, personalInfoData }: Drafts): Promise<void> {
    const writing = [];
    if (passportData) writing.push(this.secureStorage.setOpenAccountPassportDraft(encodeJson(passportData.toJson())));
    if (personalInfoData) {
      writing.push(this.secureStorage.setOpenAccountPersonalInfoDraft(encodeJson(personalInfoData.toJson())));
    }
    await Promise.all(writing);
  }

  /** Replaces an earlier photo. */
  async savePassportImage(photo: File): Promise<void> {
    const name = `open_account_passport_draft.${/\.(\w+)$/.exec(photo.name)?.[1]?.toLowerCase() ?? 'jpg'}`;
    await SessionEnd.guard(writeDocument(new File([photo], name)));
    await this.secureStorage.setOpenAccountPassportImagePath(name);
  }

  clearPassportImage(): Promise<void> {
    return this.secureStorage.clearOpenAccountPassportImage();
  }

  /** Deletes the photo, too. */
  clear(): Promise<void> {
    return this.secureStorage.clearOpenAccountDraft();
  }
}
