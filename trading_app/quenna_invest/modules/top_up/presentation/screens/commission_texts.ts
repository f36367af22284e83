import { roundTo } from '~/platform/numbers';
import type {
  CashInCommissions,
  TariffCommissions,
} from '~/trading_app/quenna_invest/modules/top_up/data/top_up_commissions/top_up_commissions';

/** Two decimals at most. */
const written = (commission: number) => String(roundTo(commission, 2));

/** A range, from the cheapest card to the dearest. Undefined where the cabinet names no commission. */
export function cardCommission(card: CashInCommissions): string | undefined {
  const { cashInMarvexCard, cashInArmenianBankCard, cashInInternationalBankCard } = card;
  const told = [cashInMarvexCard, cashInArmenianBankCard, cashInInternationalBankCard].filter((one) => one !== null);
  if (told.length === 0) return undefined;
  const range = new Set([Math.min(...told), Math.max(...told)].map(written));
  return `${[...range].join('–')}%`;
}

export function walletCommission({ flatTariffCommissions }: TariffCommissions): string {
  const entry = flatTariffCommissions?.find(({ moveTypeId }) => moveTypeId === 'CashInTamblo');
  const { commission = null, commissionTypeId = null } = entry ?? {};
  if (commission === null) return '0%';
  if (commissionTypeId === 'Fraction') return `${written(commission * 100)}%`;
  return commissionTypeId === 'Percent' || commissionTypeId === null ? `${written(commission)}%` : written(commission);
}
