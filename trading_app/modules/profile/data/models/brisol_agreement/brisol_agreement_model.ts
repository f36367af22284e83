import { boolean, dateTime, integer, list, one, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** The tariff on each market. */
export class AgreementTariffs extends record('AgreementTariffs', {
  fond: text('fond'),
  forts: text('forts'),
  currency: text('currency'),
  spbmtsb: untyped('spbmtsb'),
}) {}

export class Ds extends record('Ds', {
  enabled: boolean('enabled'),
  phone: text('phone'),
  email: text('email'),
}) {}

export class AgreementAccount extends record('AgreementAccount', {
  accountNumber: text('accountNumber'),
  accountDescription: text('accountDescription'),
}) {}

/** The depository agreement. */
export class AgreementDepo extends record('AgreementDepo', {
  name: text('name'),
  agreementDate: dateTime('agreementDate'),
  agreementNumber: text('agreementNumber'),
  accounts: list('accounts', AgreementAccount),
  schema: text('schema'),
  warrantDate: dateTime('warrantDate'),
}) {}

export class AgreementInvestmentProfile extends record('AgreementInvestmentProfile', {
  date: dateTime('date'),
  ratio: untyped('ratio'),
  investorType: text('investorType'),
  version: integer('version'),
}) {}

/** A trading account under the agreement. */
export class AgreementPortfolio extends record('AgreementPortfolio', {
  accountNumber: text('accountNumber'),
  service: text('service'),
  isCommon: boolean('isCommon'),
  currencies: list('currencies', text()),
  registered: dateTime('registered'),
  registeredOnBirga: dateTime('registeredOnBirga'),
  tksNumber: text('tksNumber'),
  tariffPlan: text('tariffPlan'),
  marketType: text('marketType'),
}) {}

/** A client's agreement with the partner broker. */
export class BrisolAgreementModel extends record('BrisolAgreementModel', {
  servicePlaceId: integer('servicePlaceId'),
  refPrefix: integer('refPrefix'),
  tariffs: one('tariffs', AgreementTariffs),
  ds: one('ds', Ds),
  depo: one('depo', AgreementDepo),
  investmentProfile: one('investmentProfile', AgreementInvestmentProfile),
  cid: text('cid'),
  agreementNumber: text('agreementNumber'),
  agreementType: text('agreementType'),
  agreementDate: dateTime('agreementDate'),
  agreementCloseDate: untyped('agreementCloseDate'),
  portfolios: list('portfolios', AgreementPortfolio),
  status: integer('status'),
  statusCode: text('statusCode'),
  statusName: text('statusName'),
  tradeSystem: text('tradeSystem'),
  isIis: boolean('isIis'),
  isIis3: boolean('isIis3'),
  isActive: boolean('isActive'),
}) {}
