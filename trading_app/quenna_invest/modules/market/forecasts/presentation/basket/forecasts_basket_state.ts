import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import type { BuildPickModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { ForecastsBasketHelpers, type Quantities } from './forecasts_basket_helpers';

export type PurchaseOutcome =
  | {
      readonly status: 'done';
      readonly account: AccountModel;
      readonly shares: number;
      readonly amount: number;
    }
  | { readonly status: 'tooExpensive'; readonly account: AccountModel; readonly amount: number }
  | { readonly status: 'failed'; readonly message: string }
  /** Nobody knows whether the broker has the latest order. */
  | { readonly status: 'unanswered' };

export class ForecastsBasketState extends record('ForecastsBasketState', {
  picks: value<readonly BuildPickModel[]>([]),
  quantities: value<Quantities>(new Map()),
  accounts: value<readonly AccountModel[]>([]),
  selectedAccount: value<AccountModel | null>(null),
  isLoading: value(true),
  /** The accounts could not be had. */
  hasFailed: value(false),
  /** The account's money is being spread over the picks. */
  isAllocating: value(false),
  isSubmitting: value(false),
  /** Told once. */
  outcome: value<PurchaseOutcome | null>(null),
}) {
  /** Until there are shares to show. */
  get isPreparing(): boolean {
    return this.isLoading || (this.isAllocating && this.quantities.size === 0);
  }

  /** False while new quantities are loading: only what the client has read is bought. */
  get canBuy(): boolean {
    const { selectedAccount, picks, quantities, isAllocating } = this;
    return selectedAccount !== null && !isAllocating && ForecastsBasketHelpers.totalAmount(picks, quantities) > 0;
  }
}
