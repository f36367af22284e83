import type {
  ClientModel,
  Document,
  Person,
} from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { PassportFormData } from './passport_form_data';

/** The passport, or else the first document. */
export function identityDocument({ documents }: Person): Document | null {
  return documents.find((document) => document.idDocumentTypeId.toLowerCase() === 'passport') ?? documents[0] ?? null;
}

export function contactOf({ person }: ClientModel, type: 'phone' | 'email'): string | null {
  return person.contacts.find(({ contactTypeId }) => contactTypeId?.toLowerCase() === type)?.value ?? null;
}

/** The passport as the cabinet knows it. */
export function passportDataFromClient({ person }: ClientModel): PassportFormData {
  const document = identityDocument(person);
  return new PassportFormData({
    firstName: person.firstName ?? '',
    lastName: person.lastName ?? '',
    middleName: person.secondName ?? '',
    dateOfBirth: person.dateOfBirth ?? '',
    ...(document && {
      documentType: document.idDocumentTypeId,
      serialNumber: document.number,
      issuedBy: document.issuedBy,
      issueDate: document.issueDate,
      expiryDate: document.expiryDate,
    }),
  });
}
