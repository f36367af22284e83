import type { JsonObject } from '~/platform/json';
import type { Id } from '~/platform/numbers';
import type { Document } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import type { PassportFormData } from './passport_form_data';
import type { PersonalInfoFormData } from './personal_info_form_data';

/** A form without the blanks around what was typed. */
function trimmed<Form extends PassportFormData | PersonalInfoFormData>(form: Form): Form {
  const values = Object.entries(form).map(([name, value]) => [name, typeof value === 'string' ? value.trim() : value]);
  return form.copyWith(Object.fromEntries(values)) as Form;
}

/** What the cabinet is told when someone becomes its client. */
export function profileRequest(
  typedPassport: PassportFormData,
  typedInfo: PersonalInfoFormData,
  login: string,
): JsonObject {
  const passport = trimmed(typedPassport);
  const info = trimmed(typedInfo);
  return {
    firstName: passport.firstName,
    lastName: passport.lastName,
    secondName: passport.middleName || null,
    genderId: passport.gender,
    dateOfBirth: passport.dateOfBirth,
    clientIdDocument: {
      idDocumentTypeId: passport.documentType,
      number: passport.serialNumber,
      issuedBy: passport.issuedBy,
      issueDate: passport.issueDate,
      expiryDate: passport.expiryDate,
    },
    citizenship: info.citizenship,
    occupation: info.placeOfWork,
    profession: info.jobTitle,
    incomeVolume: info.annualIncome,
    taxNumber: info.taxNumber,
    taxResidenceCountry: info.taxResidenceCountry,
    login,
    isUSTaxResident: info.isUSTaxResident,
    sourcesOfIncome: info.sourceOfIncome,
    isResidentialAddressSame: info.isSameAddress,
    registrationAddress: {
      country: info.regCountry,
      region: info.regRegion,
      city: info.regCity,
      streetName: info.regStreet,
      houseNumber: info.regHouse,
      flatNumber: info.regApartment || null,
      postalIndex: info.regPostal,
    },
    residentialAddress: info.isSameAddress
      ? null
      : {
          country: info.resCountry || null,
          region: info.resRegion,
          city: info.resCity,
          streetName: info.resStreet,
          houseNumber: info.resHouse,
          flatNumber: info.resApartment,
          postalIndex: info.resPostal,
        },
  };
}

type DocumentPlace = Pick<Document, 'idDocumentId' | 'idDocumentTypeId' | 'priority'>;

/** The request that corrects a passport which the cabinet already has. */
export function passportUpdate(clientId: Id, passport: PassportFormData, document: DocumentPlace): JsonObject {
  return {
    firstName: passport.firstName,
    secondName: passport.middleName || null,
    lastName: passport.lastName,
    dateOfBirth: passport.dateOfBirth,
    clientId,
    clientIdDocument: {
      idDocumentId: document.idDocumentId,
      idDocumentTypeId: document.idDocumentTypeId,
      number: passport.serialNumber,
      issuedBy: passport.issuedBy,
      issuedByOfficial: null,
      country: null,
      issueDate: passport.issueDate,
      expiryDate: passport.expiryDate,
      priority: document.priority,
    },
  };
}
