import { boolean, id, integer, list, number, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';
import { pageFields } from '~/trading_app/core/network/page_fields';

export class ServiceFee extends record('ServiceFee', {
  feeId: id('feeId'),
  periodicFeeTypeId: text('periodicFeeTypeId'),
  periodId: text('periodId'),
  periodicFeeFormulaId: text('periodicFeeFormulaId'),
  price: number('price'),
  currencyId: text('currencyId'),
}) {}

/** A service of the broker that a portfolio can have. */
export class ServiceItem extends record('ServiceItem', {
  serviceId: id('serviceId').required(),
  code: text('code'),
  name: text('name'),
  shortDescription: text('shortDescription'),
  /** HTML. */
  description: text('description'),
  languageId: integer('languageId'),
  portfoliosAttached: untyped('portfoliosAttached'),
  fees: list('fees', ServiceFee).or([]),
  limitedOnTariffs: list('limitedOnTariffs', untyped()).or([]),
  requirements: list('requirements', untyped()).or([]),
  hasActivationDocuments: boolean('hasActivationDocuments').or(false),
  hasDeactivationDocuments: boolean('hasDeactivationDocuments').or(false),
  availableOnMarketProviders: list('availableOnMarketProviders', text()).or([]),
}) {}

export class ServiceListResponse extends record('ServiceListResponse', {
  ...pageFields,
  list: list('list', ServiceItem).required(),
}) {}
