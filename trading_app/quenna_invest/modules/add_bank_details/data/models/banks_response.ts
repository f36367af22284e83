import { boolean, integer, list } from '~/platform/fields';
import { record } from '~/platform/record';
import { bankFields } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';

export class BankInfo extends record('BankInfo', bankFields) {}

/** A page of the banks' directory. */
export class BanksResponse extends record('BanksResponse', {
  currentPage: integer('currentPage').required(),
  totalPages: integer('totalPages').required(),
  pageSize: integer('pageSize').required(),
  totalCount: integer('totalCount').required(),
  hasPrevious: boolean('hasPrevious').required(),
  hasNext: boolean('hasNext').required(),
  list: list('list', BankInfo).required(),
}) {}
