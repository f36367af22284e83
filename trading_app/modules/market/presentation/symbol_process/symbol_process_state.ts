import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import type { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import type { CommandOutcome } from '~/trading_app/core/common/command_follower';
import { parseLots, parsePrice, priceError } from '~/trading_app/modules/market/domain/order_rules';
import type { ProcessType } from '~/trading_app/modules/market/domain/process_type';

export type SymbolOrderType = 'market' | 'limit';

/** An order while it is composed, and how its sending goes. */
export class SymbolProcessState extends record('SymbolProcessState', {
  accounts: value<readonly AccountModel[]>([]),
  selectedAccount: value<AccountModel | null>(null),
  symbol: value(new SymbolModel()),
  snapshot: value(new SymbolSnapshotModel()),
  processType: value<ProcessType>('buy'),
  orderType: value<SymbolOrderType>('market'),
  /** The number of lots, as typed. */
  amountText: value(''),
  /** As typed. It counts also after the client has changed to a market order. */
  priceText: value(''),
  /** The order is sent and followed. */
  isLoading: value(false),
  /** Null until the order has ended. */
  outcome: value<CommandOutcome | null>(null),
  /** Why the broker did not take the order, once. */
  error: value<CustomHttpError | null>(null),
}) {
  /** Those that trade on the instrument's market. */
  get filteredAccounts(): readonly AccountModel[] {
    return this.accounts.filter((account) => account.tradesOn(this.symbol.marketName));
  }

  get price(): number | null {
    return parsePrice(this.priceText);
  }

  get priceError(): string {
    return this.price === null ? '' : priceError(this.price, this.symbol, this.snapshot.currency);
  }

  /** Null while something is missing or wrong. */
  get order(): OrderRequest | null {
    const { price: limit, orderType: type, processType } = this;
    const shares = parseLots(this.amountText);
    const price = limit ?? (type === 'market' ? this.snapshot.price : null);
    const accountId = this.selectedAccount?.accountId ?? null;
    const { id: symbol } = this.symbol;
    if (shares === null || price === null || accountId === null || symbol === null || this.priceError !== '')
      return null;
    return new OrderRequest({ accountId, type, buy: processType === 'buy', price, shares, symbol });
  }
}
