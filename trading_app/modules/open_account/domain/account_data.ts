import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import { XString } from '~/core/src/extensions/string_extension';
import { DateTime } from '~/platform/date_time';
import type { UserAccountModel } from '~/trading_app/modules/home/data/models/user_account/user_account_model';
import { EsiaNameEqualsModel } from '~/trading_app/modules/open_account/data/models/esia_name_equals/esia_name_equals_model';
import { LeadRequest } from '~/trading_app/modules/open_account/data/models/leads_request/lead_request';

/** Restores what a client had entered when they left the opening, from their account at the partner broker. */

export function requestOf(account: UserAccountModel): LeadRequest {
  const { email, firstName, lastName, secondName, promo, regFullName } = account;
  const phone = account.phone && XString.extractDigits(account.phone);
  const uosType = account.uosType ?? 0;
  return new LeadRequest({ email, firstName, lastName, secondName, promo, regFullName, phone, uosType });
}

export function passportOf(account: UserAccountModel): EsiaNameEqualsModel {
  const { passportSeries, passportNumber, passportIssuedBy, passportIssueId } = account;
  const passportIssueDate = NetworkParser.parseDate(account.passportIssueDate ?? '');
  return new EsiaNameEqualsModel({
    passportSeries,
    passportNumber,
    passportIssuedBy,
    passportIssueId,
    passportIssueDate,
  });
}

export function personalDataOf({ gender, isEmailVerified, email, birthDate, birthPlace, inn }: UserAccountModel) {
  return {
    isMale: gender === 'M',
    isEmailVerified: isEmailVerified ?? false,
    email: email ?? '',
    birthDate: DateTime.tryParse(birthDate ?? '')?.toLocal() ?? null,
    birthPlace: birthPlace ?? '',
    inn: inn ?? '',
  };
}
