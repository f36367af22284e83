import { list, real, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** What a top-up by card costs, in percent. */
export class CashInCommissions extends record('CashInCommissions', {
  cashInMarvexCard: real('CashInMarvexCard'),
  cashInArmenianBankCard: real('CashInArmenianBankCard'),
  cashInInternationalBankCard: real('CashInInternationalBankCard'),
}) {}

export class FlatTariffCommission extends record('FlatTariffCommission', {
  /** "CashInTamblo" is a top-up through the wallet. */
  moveTypeId: text('moveTypeId'),
  commission: real('commission'),
  /** "Fraction" of 1, "Percent", or else an amount. */
  commissionTypeId: text('commissionTypeId'),
}) {}

export class TariffCommissions extends record('TariffCommissions', {
  flatTariffCommissions: list('flatTariffCommissions', FlatTariffCommission),
}) {}
