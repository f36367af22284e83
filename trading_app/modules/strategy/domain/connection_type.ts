import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import type { Id } from '~/platform/numbers';

/** How an account follows a strategy: by itself, or by advices that the client decides on. */
export type StrategyConnectType = 'none' | 'autoFollow' | 'autoConsult';

/** The paid service that this way of following takes, by the cabinet's number. */
export function serviceOf(strategy: StrategyModel, type: StrategyConnectType): Id | null {
  const { rateExternalId, rateAFExternalId, rateACExternalId } = strategy;
  const numbers = { none: rateExternalId, autoFollow: rateAFExternalId, autoConsult: rateACExternalId };
  return NetworkParser.parseId(numbers[type]);
}

/** Tells whether an agreement has that service. */
export const hasServiceOf = (type: StrategyConnectType) => (agreement: AgreementModel) =>
  type === 'autoConsult' ? agreement.isAcServiceEnabled : agreement.isAfServiceEnabled;
