import { list } from '~/platform/fields';
import { record } from '~/platform/record';
import { pageFields } from '~/trading_app/core/network/page_fields';
import { bankFields } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';

export class BankInfo extends record('BankInfo', bankFields) {}

/** A page of the banks' directory. */
export class BanksResponse extends record('BanksResponse', {
  ...pageFields,
  list: list('list', BankInfo).required(),
}) {}
