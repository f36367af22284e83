import { CoreL10n } from '~/core/generated/l10n';
import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import type { SecurityType } from '~/core/src/common/data/enums/security_type';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import type { OrderEstimateModel } from '~/core/src/common/data/models/order/order_estimate_model';
import { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { priceDecimals, XNum } from '~/core/src/extensions/num_extension';
import { equals } from '~/platform/equality';
import { value } from '~/platform/fields';
import { isUnknown, record } from '~/platform/record';
import {
  formatSymbolOrderPrice,
  parseLots,
  parsePrice,
  priceError,
  quotedIn,
} from '~/trading_app/modules/market/domain/order_rules';
import type { ProcessType } from '~/trading_app/modules/market/domain/process_type';
import { buildTradingSessionStartMessage } from '~/trading_app/quenna_invest/modules/market/common/trading_session_util';

export type VelkorSymbolOrderType = 'market' | 'limit';

const UNKNOWN = '—';

/** An order while it is composed, and how its sending goes. */
export class VelkorSymbolProcessState extends record('VelkorSymbolProcessState', {
  symbol: value(new SymbolModel()),
  snapshot: value(new SymbolSnapshotModel()),
  processType: value<ProcessType>('buy'),
  isLoading: value(false),
  /** The accounts could not be loaded. */
  hasFailed: value(false),
  orderType: value<VelkorSymbolOrderType>('market'),
  accounts: value<readonly AccountModel[]>([]),
  /** Those that trade on the instrument's market, and the chosen one, also where a reload has left it out. */
  eligibleAccounts: value<readonly AccountModel[]>([]),
  agreements: value<readonly AgreementModel[]>([]),
  selectedAccount: value<AccountModel | null>(null),
  /** The account may trade with borrowed money. */
  isMarginEnabled: value(false),
  /** The number of lots, as typed. */
  amountText: value(''),
  /** The limit, as typed. */
  priceText: value(''),
  /** What the account can trade. Another account, type of order or typed price clears it, moving quotes do not. */
  estimate: value<OrderEstimateModel | null>(null),
  /** The order for which `estimate` was made. */
  estimatedOrder: value<OrderRequest | null>(null),
  /** The latest order that the broker could not estimate; null once it has estimated another. */
  unestimatedOrder: value<OrderRequest | null>(null),
  isEstimatingLots: value(false),
  /** "success", "error" and "timeout" stay until the client has read how the order ended. */
  submissionStatus: value<StateStatus>('initial'),
  errorMessage: value(''),
}) {
  get currency(): string | null {
    return this.snapshot.currency ?? this.symbol.netCurrency;
  }

  /** The quote may tell the kind of an instrument whose own record leaves it out. */
  private get securityType(): SecurityType | null {
    return this.symbol.securityType ?? this.snapshot.symbolType;
  }

  /** Whether this version does not know the kind: the price may be in percent, like that of a bond. */
  private get isOfUnknownKind(): boolean {
    const { securityType, symbol, snapshot } = this;
    return securityType === null && (isUnknown(symbol, 'securityType') || isUnknown(snapshot, 'symbolType'));
  }

  private get priceCurrency(): string | null {
    return this.isOfUnknownKind ? null : this.currency;
  }

  /** The sign behind a typed limit. Points have none: the full stop of "p." would read as a decimal sign. */
  get limitSign(): string {
    const { securityType } = this;
    if (securityType === 'bond') return '%';
    return quotedIn(securityType) === null ? (this.priceCurrency ?? '') : '';
  }

  /** The limit, or the price of the moment. */
  get price(): number | null {
    return this.orderType === 'limit' ? parsePrice(this.priceText) : this.snapshot.price;
  }

  /** Null until the account and the instrument are known. */
  get order(): OrderRequest | null {
    const accountId = this.selectedAccount?.accountId ?? null;
    const { id: symbol } = this.symbol;
    if (accountId === null || symbol === null) return null;
    const { orderType: type, processType, price } = this;
    return new OrderRequest({
      accountId,
      type,
      buy: processType === 'buy',
      price: price ?? 0,
      shares: this.lots ?? 0,
      symbol,
    });
  }

  private get lots(): number | null {
    return parseLots(this.amountText);
  }

  /** Without borrowed money. */
  get availableLots(): number | null {
    const { notMarginQuantityToBuy, notMarginQuantityToSell } = this.estimate ?? {};
    return this.lotsOf(notMarginQuantityToBuy, notMarginQuantityToSell);
  }

  get marginAvailableLots(): number | null {
    return this.lotsOf(this.estimate?.quantityToBuy, this.estimate?.quantityToSell);
  }

  private lotsOf(toBuy: number | null | undefined, toSell: number | null | undefined): number | null {
    if (this.estimate === null) return null;
    return Math.max(Math.floor((this.processType === 'buy' ? toBuy : toSell) ?? 0), 0);
  }

  get amountError(): string {
    if (this.amountText === '') return '';
    if (this.lots === null) return CoreL10n.current.enterNumberOfShares;
    const limit = this.isMarginEnabled ? this.marginAvailableLots : this.availableLots;
    return limit !== null && limit < this.lots ? CoreL10n.current.velkorMarketAmountExceedsAvailableLots(limit) : '';
  }

  /** Tells that the order needs borrowed money or securities, or that it may; empty where it does not. */
  get borrowing(): string {
    const { velkorMarketBorrows, velkorMarketMayBorrow } = CoreL10n.current;
    if (!this.isMarginEnabled) return '';
    if (this.availableLots === null) return this.unestimatedOrder === null ? '' : velkorMarketMayBorrow;
    return this.availableLots < (this.lots ?? 0) ? velkorMarketBorrows : '';
  }

  get priceError(): string {
    if (this.orderType === 'market' || this.priceText === '') return '';
    const { price, symbol, priceCurrency } = this;
    return price === null ? CoreL10n.current.setPrice : priceError(price, symbol, priceCurrency);
  }

  /** The range of the day's prices, for a limit outside it: it may take long to be reached. */
  get priceRangeHintText(): string {
    const { price, snapshot } = this;
    if (this.orderType === 'market' || price === null) return '';
    const [low, high] = [snapshot.low || null, snapshot.high || null];
    const isOutside = (low !== null && price < low) || (high !== null && price > high);
    if (!isOutside) return '';
    const { velkorMarketValidPriceRange, velkorMarketValidPriceRangeFrom, velkorMarketValidPriceRangeUpTo } =
      CoreL10n.current;
    if (high === null) return velkorMarketValidPriceRangeFrom(this.orderPrice(low ?? 0));
    if (low === null) return velkorMarketValidPriceRangeUpTo(this.orderPrice(high));
    return velkorMarketValidPriceRange(this.orderPrice(low), this.orderPrice(high));
  }

  private get hasPrice(): boolean {
    return this.price !== null && this.price > 0 && this.priceError === '';
  }

  get canSubmit(): boolean {
    const hasLots = this.lots !== null && this.amountError === '';
    return hasLots && (this.orderType === 'market' || this.hasPrice) && this.order !== null;
  }

  private get isPricedInMoney(): boolean {
    return quotedIn(this.securityType) === null && !this.isOfUnknownKind;
  }

  /** The lots multiplied by the price; null where the price is not in money, or a lot has several units. */
  private get lotsTimesPrice(): number | null {
    const { lots, price, symbol, isPricedInMoney } = this;
    return isPricedInMoney && (symbol.lotSize ?? 1) <= 1 && price !== null ? (lots ?? 0) * price : null;
  }

  /** Whether the broker was asked about the order as it stands here. */
  private isSame(asked: OrderRequest | null): boolean {
    const { order, orderType } = this;
    if (order === null || asked === null) return false;
    // For a market order, a valuation at a price that has moved since is better than none.
    const isLastResort = orderType === 'market' && this.lotsTimesPrice === null;
    return equals(isLastResort ? order.copyWith({ price: asked.price }) : order, asked);
  }

  /**
   * What the order costs, as the broker values it where that is known; null as long as nobody can tell. For an account
   * in another currency, the broker may value it in that one.
   */
  private get total(): number | null {
    const { orderEvaluation: evaluation } = this.estimate ?? {};
    const isInCurrency = [null, this.currency].includes(this.selectedAccount?.currency ?? null);
    const isValued = typeof evaluation === 'number' && evaluation > 0 && this.isSame(this.estimatedOrder);
    return isValued && isInCurrency ? evaluation : this.lotsTimesPrice || null;
  }

  get totalText(): string {
    const { total, currency, symbol, isPricedInMoney } = this;
    if (total === null || this.amountError !== '' || this.priceError !== '') return UNKNOWN;
    const fixed = priceDecimals(total, isPricedInMoney ? (symbol.decimals ?? 2) : 2);
    return XNum.moneyFormat(total, { currency, fixed });
  }

  get totalStatus(): 'known' | 'awaited' | 'unknown' {
    if (this.total !== null) return 'known';
    // A change clears `estimate`, but not `estimatedOrder`: until the new estimate comes, the total is awaited.
    const isEstimated = this.estimate !== null && this.isSame(this.estimatedOrder);
    return isEstimated || this.isSame(this.unestimatedOrder) ? 'unknown' : 'awaited';
  }

  get availableLotsText(): string {
    const messages = CoreL10n.current;
    const { availableLots: lots, processType } = this;
    if (processType === 'buy') {
      return lots === null ? `${messages.velkorMarketCanBuy} ${UNKNOWN}` : messages.velkorMarketCanBuyLots(lots);
    }
    return lots === null ? `${messages.velkorMarketCanSell} ${UNKNOWN}` : messages.velkorMarketCanSellLots(lots);
  }

  get marginLotsText(): string {
    const { velkorMarketWithMargin, velkorMarketWithMarginLots } = CoreL10n.current;
    const { marginAvailableLots: lots } = this;
    return lots === null ? `${velkorMarketWithMargin} ${UNKNOWN}` : velkorMarketWithMarginLots(lots);
  }

  get selectedAccountTitle(): string {
    const { account, velkorMarketNoEligibleAccounts } = CoreL10n.current;
    const number = this.selectedAccount?.account;
    return number ? `№ ${number} • ${account}` : velkorMarketNoEligibleAccounts;
  }

  get selectedAccountBalanceText(): string {
    const { cash = null, currency = null } = this.selectedAccount ?? {};
    return cash === null ? UNKNOWN : XNum.moneyFormat(cash, { currency });
  }

  get symbolTitleText(): string {
    return this.snapshot.symbolName ?? this.symbol.symbol ?? '';
  }

  get symbolSubtitleText(): string {
    const ticker = this.symbol.symbol ?? this.snapshot.symbol;
    const codes = new Set([ticker, this.snapshot.marketCode ?? this.symbol.marketCode]);
    return [...codes].filter(Boolean).join(' • ');
  }

  get symbolPriceText(): string {
    return this.snapshot.price === null ? UNKNOWN : this.orderPrice(this.snapshot.price);
  }

  get symbolChangeText(): string {
    return this.snapshot.changePct === null ? '' : XNum.positivePercent(this.snapshot.changePct);
  }

  get isPositiveChange(): boolean {
    return (this.snapshot.changePct ?? 0) >= 0;
  }

  get confirmPriceText(): string {
    const { orderType, price } = this;
    return orderType === 'market' || price === null ? `~ ${this.symbolPriceText}` : this.orderPrice(price);
  }

  get tradingSessionMessage(): string {
    return buildTradingSessionStartMessage(this.symbol.tradingPeriods);
  }

  private orderPrice(price: number): string {
    return formatSymbolOrderPrice(price, this.securityType, this.priceCurrency);
  }
}
