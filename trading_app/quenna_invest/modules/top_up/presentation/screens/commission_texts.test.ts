import { expect, it } from 'vitest';
import {
  CashInCommissions,
  FlatTariffCommission,
  TariffCommissions,
} from '~/trading_app/quenna_invest/modules/top_up/data/top_up_commissions/top_up_commissions';
import { cardCommission, walletCommission } from './commission_texts';

it.each([
  [{ cashInMarvexCard: 1.5, cashInArmenianBankCard: 2, cashInInternationalBankCard: 3 }, '1.5–3%'],
  [{ cashInInternationalBankCard: 2.5 }, '2.5%'],
  [{ cashInMarvexCard: 0, cashInArmenianBankCard: 0 }, '0%'],
  [{}, undefined],
])('writes what cards cost: %j', (card, text) => {
  expect(cardCommission(new CashInCommissions(card))).toBe(text);
});

it.each([
  [0.015, 'Fraction', '1.5%'],
  [1, 'Percent', '1%'],
  [1.25, null, '1.25%'],
  [300, 'Fixed', '300'],
  [null, 'Percent', '0%'],
])('writes what the wallet costs: %j %s', (commission, commissionTypeId, text) => {
  const wallet = new FlatTariffCommission({ moveTypeId: 'CashInTamblo', commission, commissionTypeId });
  const other = new FlatTariffCommission({ moveTypeId: 'CashOut', commission: 9 });
  expect(walletCommission(new TariffCommissions({ flatTariffCommissions: [other, wallet] }))).toBe(text);
});
