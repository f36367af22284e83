import { boolean, id, list, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** A document that a service action asks the client to sign. */
export class ServiceActivationDoc extends record('ServiceActivationDoc', {
  clientFileId: id('clientFileId'),
  extension: text('extension'),
  name: text('name'),
  nameRu: text('nameRu'),
  nameAm: text('nameAm'),
  description: text('description'),
}) {}

/** The answer to the start and to the end of switching a service on or off. */
export class ServiceActivationResponse extends record('ServiceActivationResponse', {
  isSuccess: boolean('isSuccess').required(),
  serviceId: id('serviceId'),
  serviceActionId: text('serviceActionId'),
  limitedOnTariffs: untyped('limitedOnTariffs'),
  missingRequiredServiceIds: list('missingRequiredServiceIds', id()),
  blockingDependentServiceIds: list('blockingDependentServiceIds', id()),
  conflictingServiceIds: list('conflictingServiceIds', id()),
  newTariffCode: text('newTariffCode'),
  availableOnMarketProviders: list('availableOnMarketProviders', untyped()),
  unfulfilledRequirements: list('unfulfilledRequirements', untyped()).or([]),
  missingRequiredFileTypes: list('missingRequiredFileTypes', untyped()),
  unsuccessReason: untyped('unsuccessReason'),
  documents: list('documents', ServiceActivationDoc),
}) {}

/** A document of a service action with its content. */
export class ServiceActionDoc extends record('ServiceActionDoc', {
  clientFileId: id('clientFileId'),
  clientId: id('clientId'),
  /** Without the extension. */
  fileName: text('fileName'),
  extension: text('extension'),
  description: text('description'),
  documentDate: text('documentDate'),
  /** Base64. */
  data: text('data'),
  updatedAt: text('updatedAt'),
  fileTypeId: text('fileTypeId'),
  isDeleted: boolean('isDeleted'),
}) {}
