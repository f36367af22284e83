import { one, text } from '~/platform/fields';
import { record } from '~/platform/record';
import { RequisitesModel } from '../requisites/requisites_model';

export class CurrencyRequisitesModel extends record('CurrencyRequisitesModel', {
  rub: one('RUB', RequisitesModel),
}) {}

/** Where to transfer money for one of an agreement's accounts. */
export class PortfolioRequisitesModel extends record('PortfolioRequisitesModel', {
  /** The account's code. */
  portfolio: text('portfolio'),
  market: text('market'),
  exchange: text('exchange'),
  requisites: one('requisites', CurrencyRequisitesModel),
}) {
  /** The name of the exchange's market. */
  get exchangeMapper(): string | null {
    if (this.exchange === 'SPBEX') return 'SPBX';
    return this.exchange === 'MOEX CETS' ? 'CURRENCY' : this.exchange;
  }
}
