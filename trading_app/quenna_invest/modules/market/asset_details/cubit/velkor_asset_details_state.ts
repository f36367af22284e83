import { CoreL10n } from '~/core/generated/l10n';
import type { SecurityType } from '~/core/src/common/data/enums/security_type';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { OrderBookModel, type OrderBookQuoteModel } from '~/core/src/common/data/models/order_book/order_book_model';
import type { SymbolGraphModel } from '~/core/src/common/data/models/price_history/symbol_graph_model';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { KestorResearchModel } from '~/core/src/common/data/models/research/kestor_research_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import { quotedIn } from '~/trading_app/modules/market/domain/order_rules';
import type { VelkorAssetGraphPeriod } from '~/trading_app/modules/market/domain/velkor_asset_graph_period';
import { buildTradingSessionStartMessage } from '~/trading_app/quenna_invest/modules/market/common/trading_session_util';
import type { AlertPriceFormat } from '~/trading_app/quenna_invest/modules/market/price_alerts/alert_price';
import { companyDetails, mainDetails, tradingDetails, type VelkorAssetDetailRowData } from './asset_detail_rows';
import * as formats from './asset_formats';
import { dividendHistory, dividendTexts, type VelkorAssetDividendRowData } from './dividends_view';
import {
  indicatorCards,
  indicatorChartData,
  type VelkorAssetChartBarData,
  type VelkorAssetIndicatorCardData,
} from './indicators_view';
import {
  orderBookLevels,
  orderBookShare,
  orderBookSummary,
  type VelkorAssetOrderBookLevelData,
  volumeShares,
} from './order_book_view';

/** Which side's risk rate is explained. */
export type AssetInfoDialogType = 'longRisk' | 'shortRisk';

interface VelkorAssetInfoCardData {
  readonly title: string;
  readonly value: string;
  /** What a tap explains. */
  readonly dialogType?: AssetInfoDialogType;
}

/** What is known of an instrument, and how it reads. */
export class VelkorAssetDetailsState extends record('VelkorAssetDetailsState', {
  symbol: value(new SymbolModel()),
  /** The account to trade from. */
  account: value<AccountModel | null>(null),
  snapshot: value<SymbolSnapshotModel | null>(null),
  selectedTimeframe: value<VelkorAssetGraphPeriod>('week'),
  /** The former chart stays until that of a new period has come. */
  graph: value<SymbolGraphModel | null>(null),
  isGraphLoading: value(false),
  orderBook: value<OrderBookModel | null>(null),
  isOrderBookLoading: value(false),
  research: value<KestorResearchModel | null>(null),
  isResearchLoading: value(false),
  /** The research has come, or it is known that there is none. */
  isResearchResolved: value(false),
  /** The account's agreement lets it trade with borrowed money. */
  hasMarginEnabled: value(false),
  /** The agreements have come: only then does `hasMarginEnabled` tell what the client lacks. */
  isMarginKnown: value(false),
  /** Why the latest load failed. */
  message: value(''),
  /** Told once: why the star could not be changed. */
  errorText: value(''),
}) {
  /** Buying and selling need a price. */
  get canTrade(): boolean {
    return this.snapshot !== null;
  }

  get currency(): string | null {
    const { snapshot, research, symbol } = this;
    const researched = research?.overview?.currency ?? research?.profile?.currency;
    return snapshot?.currency ?? researched ?? symbol.netCurrency ?? symbol.marginCurrency;
  }

  get securityType(): SecurityType | null {
    return this.symbol.securityType ?? this.snapshot?.symbolType ?? null;
  }

  /** How price alerts write the price. */
  get alertFormat(): AlertPriceFormat {
    const { snapshot, symbol, securityType: type } = this;
    return { type, currency: snapshot?.currency ?? symbol.netCurrency, decimals: symbol.decimals ?? 2 };
  }

  get headerTitle(): string {
    const { research, snapshot, symbol } = this;
    return research?.overview?.name ?? snapshot?.symbolName ?? symbol.symbol ?? symbol.id ?? '';
  }

  /** The name and the ticker. */
  get assetIdentityText(): string {
    const { headerTitle, symbol } = this;
    const code = symbol.symbol ?? symbol.id ?? '';
    return [headerTitle, code === headerTitle ? '' : code].filter(Boolean).join(' · ');
  }

  get priceText(): string {
    const price = this.snapshot?.price ?? this.research?.overview?.price ?? null;
    return price === null ? '' : formats.formatPrice(price, this.securityType, this.currency);
  }

  get changeText(): string {
    // Beside the change in percent, one in percentage points would only confuse.
    const change = quotedIn(this.securityType) === null ? this.change : null;
    return formats.formatChangeText(this.changePct, change, this.currency);
  }

  get isChangeNegative(): boolean {
    return (this.change ?? this.changePct ?? 0) < 0;
  }

  get descriptionText(): string {
    return (this.research?.profile?.description ?? this.symbol.description ?? '').trim();
  }

  get tradingSessionMessage(): string {
    return buildTradingSessionStartMessage(this.symbol.tradingPeriods);
  }

  get reviewCards(): VelkorAssetInfoCardData[] {
    const messages = CoreL10n.current;
    const { snapshot, symbol, graph } = this;
    const priced = (price: number | null | undefined) =>
      formats.formatPrice(price ?? null, this.securityType, this.currency);
    return [
      { title: messages.assetDayLow, value: priced(snapshot?.low) },
      { title: messages.assetDayHigh, value: priced(snapshot?.high) },
      { title: messages.asset52WeekLow, value: priced(symbol.w52Low) },
      { title: messages.asset52WeekHigh, value: priced(symbol.w52High) },
      { title: messages.assetOpenPrice, value: priced(graph?.open?.[0]) },
      { title: messages.assetMarketVolume, value: formats.formatVolume(snapshot?.volume ?? null) },
      // The backend names the two rates the other way round.
      {
        title: messages.assetLongRiskRate,
        value: formats.formatPercent(symbol.riskRateShort),
        dialogType: 'longRisk',
      },
      {
        title: messages.assetShortRiskRate,
        value: formats.formatPercent(symbol.riskRateLong),
        dialogType: 'shortRisk',
      },
    ];
  }

  get askLevels(): VelkorAssetOrderBookLevelData[] {
    return this.levels(this.book.asks);
  }

  get bidLevels(): VelkorAssetOrderBookLevelData[] {
    return this.levels(this.book.bids);
  }

  get asksSummaryText(): string {
    return orderBookSummary(this.book.asksVolume, CoreL10n.current.sell, volumeShares(this.book).asks);
  }

  get bidsSummaryText(): string {
    return orderBookSummary(this.book.bidsVolume, CoreL10n.current.buy, volumeShares(this.book).bids);
  }

  /** Of the whole volume, in percent. */
  get bidsShare(): number {
    const { bids, asks } = volumeShares(this.book);
    return orderBookShare(bids, asks);
  }

  get asksShare(): number {
    const { bids, asks } = volumeShares(this.book);
    return orderBookShare(asks, bids);
  }

  get dividendTexts(): ReturnType<typeof dividendTexts> {
    return dividendTexts(this.research?.dividends ?? null, this.currency);
  }

  get dividendHistory(): VelkorAssetDividendRowData[] {
    return dividendHistory(this.research?.dividends ?? null);
  }

  get indicatorCards(): VelkorAssetIndicatorCardData[] {
    const { overview = null, financials = null } = this.research ?? {};
    return indicatorCards(financials, overview?.marketCap ?? null, overview?.currency ?? this.currency);
  }

  get indicatorChartData(): VelkorAssetChartBarData[] {
    return indicatorChartData(this.research?.financials ?? null);
  }

  get mainDetails(): VelkorAssetDetailRowData[] {
    return mainDetails(this.symbol, this.research);
  }

  get tradingDetails(): VelkorAssetDetailRowData[] {
    return tradingDetails(this.symbol, this.research);
  }

  get companyDetails(): VelkorAssetDetailRowData[] {
    return companyDetails(this.research?.profile ?? null);
  }

  private get book(): OrderBookModel {
    return this.orderBook ?? new OrderBookModel();
  }

  private levels(side: readonly OrderBookQuoteModel[]): VelkorAssetOrderBookLevelData[] {
    return orderBookLevels(side, (price) => formats.formatPrice(price, this.securityType, this.currency));
  }

  private get change(): number | null {
    return this.snapshot?.change ?? this.research?.overview?.changeAbs ?? null;
  }

  private get changePct(): number | null {
    return this.snapshot?.changePct ?? this.research?.overview?.changePct ?? null;
  }
}
