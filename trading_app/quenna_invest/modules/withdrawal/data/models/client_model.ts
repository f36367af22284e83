import { boolean, id, integer, list, one, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

export class ClientAddress extends record('ClientAddress', {
  addressId: id('addressId'),
  city: text('city'),
  country: text('country'),
  houseNumber: text('houseNumber'),
  postalIndex: text('postalIndex'),
  region: text('region'),
  streetName: text('streetName'),
  flatNumber: text('flatNumber'),
}) {}

/** A phone number or an e-mail address. */
export class Contact extends record('Contact', {
  contactId: id('contactId'),
  contactTypeId: text('contactTypeId'),
  value: text('value'),
  priority: integer('priority'),
  updatedAt: text('updatedAt'),
  isDeleted: boolean('isDeleted'),
  isApproved: boolean('isApproved'),
}) {}

/** A passport or another identity document. */
export class Document extends record('Document', {
  idDocumentId: id('idDocumentId').required(),
  idDocumentTypeId: text('idDocumentTypeId').required(),
  number: text('number').required(),
  issuedBy: text('issuedBy').required(),
  issuedByOfficial: text('issuedByOfficial'),
  country: text('country'),
  issueDate: text('issueDate').required(),
  expiryDate: text('expiryDate').required(),
  priority: integer('priority').required(),
}) {}

export class Person extends record('Person', {
  firstName: text('firstName'),
  secondName: text('secondName'),
  lastName: text('lastName'),
  dateOfBirth: text('dateOfBirth'),
  residency: text('residency'),
  citizenship: text('citizenship'),
  residentalAddress: one('residentalAddress', ClientAddress),
  registrationAddress: one('registrationAddress', ClientAddress),
  contacts: list('contacts', Contact).required(),
  documents: list('documents', Document).required(),
  taxNumber: text('taxNumber'),
  taxResidenceCountry: text('taxResidenceCountry'),
}) {
  get fullName(): string {
    return [this.firstName, this.secondName, this.lastName].filter(Boolean).join(' ');
  }
}

/** What the client has said about their money and their experience. */
export class ClientProfile extends record('ClientProfile', {
  profession: text('profession'),
  occupation: text('occupation'),
  authorizedRepresentatives: list('authorizedRepresentatives', untyped()).required(),
  sourcesOfFundsForInvestments: text('sourcesOfFundsForInvestments'),
  levelOfExperience: text('levelOfExperience'),
  investmentServices: list('investmentServices', untyped()),
  investmentServicesOther: text('investmentServicesOther'),
  securities: list('securities', untyped()),
  securitiesOther: text('securitiesOther'),
  turnOvers: list('turnOvers', untyped()).required(),
  capitalMaintenance: integer('capitalMaintenance'),
  incomeInTheFormOfInterestAndDividends: integer('incomeInTheFormOfInterestAndDividends'),
  capitalAppreciation: integer('capitalAppreciation'),
  tradingProfits: integer('tradingProfits'),
  speculation: integer('speculation'),
  otherInvestmentObjective: integer('otherInvestmentObjective'),
  otherInvestmentObjectiveExplanation: text('otherInvestmentObjectiveExplanation'),
  riskTolerance: text('riskTolerance'),
  kycRiskTolerance: text('kycRiskTolerance'),
  timeHorizon: text('timeHorizon'),
  netSalesRevenue: untyped('netSalesRevenue'),
  netProfit: untyped('netProfit'),
  totalAssets: untyped('totalAssets'),
  currentAssets: untyped('currentAssets'),
  annualFinancialOutflows: untyped('annualFinancialOutflows'),
  tradingTurnOverMaxBoundary: untyped('tradingTurnOverMaxBoundary'),
  annualIncomeMaxBoundary: text('annualIncomeMaxBoundary'),
}) {}

/** What the broker has checked of the client. */
export class ClientVerification extends record('ClientVerification', {
  clientVerificationId: id('clientVerificationId').required(),
  regulaCheckedPassLoaded: boolean('regulaCheckedPassLoaded').required(),
  passDataMatchesIdDocument: boolean('passDataMatchesIdDocument').required(),
  regulaLivenessCheckedPassed: boolean('regulaLivenessCheckedPassed').required(),
  passFaceMatchesCam: boolean('passFaceMatchesCam').required(),
  passNotRegisteredForOtherClient: boolean('passNotRegisteredForOtherClient'),
  emailIsVerified: boolean('emailIsVerified').required(),
  polixisApproved: boolean('polixisApproved'),
  kycApproved: boolean('kycApproved'),
  kycApprovedBy: text('kycApprovedBy'),
  clientSignedPolicy: boolean('clientSignedPolicy').required(),
  clientSignedAgreement: boolean('clientSignedAgreement').required(),
  addressProofLoaded: boolean('addressProofLoaded').required(),
  sourceOfFundsLoaded: boolean('sourceOfFundsLoaded').required(),
  showFullVerificationList: boolean('showFullVerificationList'),
  allowKycActions: boolean('allowKycActions').required(),
}) {}

export const bankFields = {
  bankId: id('bankId').required(),
  name: text('name').required(),
  nameOfficial: text('nameOfficial').required(),
  bic: text('bic'),
  inn: text('inn'),
};

export class Bank extends record('Bank', bankFields) {}

/** A bank account that the client has saved for withdrawals. */
export class Requisite extends record('Requisite', {
  externalRequisiteId: id('externalRequisiteId').required(),
  beneficiary: text('beneficiary').required(),
  /** May hold blanks. */
  beneficiaryAccount: text('beneficiaryAccount').required(),
  beneficiaryBank: one('beneficiaryBank', Bank),
  intermediaryBank: one('intermediaryBank', Bank),
  lastUsed: text('lastUsed').required(),
  isDeleted: boolean('isDeleted').required(),
  currencyId: text('currencyId'),
}) {
  /** An account without a currency takes every one. */
  matchesWithdrawalCurrency(code: string | null): boolean {
    const currency = this.currencyId?.trim().toUpperCase() ?? '';
    return currency === '' || currency === code?.trim().toUpperCase();
  }
}

/** The client as the cabinet knows them. */
export class ClientModel extends record('ClientModel', {
  clientId: id('clientId').required(),
  code: text('code').required(),
  clientStatus: text('clientStatus').required(),
  person: one('person', Person).required(),
  clientProfile: one('clientProfile', ClientProfile),
  isIndividual: boolean('isIndividual'),
  isProfessional: boolean('isProfessional'),
  isResident: boolean('isResident'),
  isDealer: boolean('isDealer'),
  isQuickSignTelegramBotBound: boolean('isQuickSignTelegramBotBound'),
  clientDisposalOfFundsId: text('clientDisposalOfFundsId').required(),
  clientVerification: one('clientVerification', ClientVerification).required(),
  requisites: list('requisites', Requisite),
  parsedWithErrors: boolean('parsedWithErrors'),
  uiLanguageId: text('uiLanguageId'),
  riskLevelId: integer('riskLevelId'),
  riskLevelDescription: text('riskLevelDescription'),
  profilingLastPassingDateTime: text('profilingLastPassingDateTime'),
  isClassified: boolean('isClassified'),
  classificationTestHadPassed: boolean('classificationTestHadPassed'),
  legalEntity: untyped('legalEntity'),
}) {}
