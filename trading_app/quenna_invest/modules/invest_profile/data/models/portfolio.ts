import { dateTime, id, list, one, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class Tariff extends record('Tariff', {
  tariffId: id('tariffId'),
  code: text('code'),
  conditions: list('conditions', text()),
  tariffTypeId: text('tariffTypeId'),
  name: text('name'),
  description: text('description'),
}) {}

/** The cabinet's view of an account. */
export class Portfolio extends record('Portfolio', {
  portfolioId: id('portfolioId'),
  /** The `account` of the `AccountModel`. */
  code: text('code'),
  marketProviderId: text('marketProviderId'),
  date: dateTime('date'),
  tariff: one('tariff', Tariff),
  internalCustodyAccount: text('internalCustodyAccount'),
  portfolioStatusId: text('portfolioStatusId'),
  fatcaFormConfirmed: text('fatcaFormConfirmed'),
}) {}
