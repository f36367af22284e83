import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { roundTo } from '~/platform/numbers';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { type AlertPriceFormat, alertPriceText, limitDecimals } from './alert_price';
import { PriceAlertRepository } from './price_alert_repository';

/** How far a threshold may lie from the price, in percent of it. */
const LOWEST = -99;
const HIGHEST = 100;

export interface PriceAlertArgs extends AlertPriceFormat {
  /** The instrument's `id`. */
  readonly symbolId: string;
  readonly title: string;
  /** Null where there is no quote: then no alert can be set. */
  readonly currentPrice: number | null;
}

export class PriceAlertCreateState extends record('PriceAlertCreateState', {
  currentPrice: value<number | null>(null),
  priceText: value(''),
  percentText: value(''),
  canCreate: value(false),
  /** The threshold equals the current price. */
  sameAsCurrentPrice: value(false),
  /** Alerts that already wait for this instrument; null until their number is known. */
  activeCount: value<number | null>(null),
  isSubmitting: value(false),
  isCreated: value(false),
  /** Told once: why the alert was not made. */
  errorText: value(''),
  /** Told once: why the number of alerts is not known. */
  loadError: value(''),
}) {}

function parsePrice(text: string): number {
  const plain = text.replaceAll(',', '.').replace(/\s/g, '');
  return plain === '' ? Number.NaN : Number(plain);
}

/** A new price alert. Its threshold is typed as a price or as a change in percent; each fills in the other. */
export class PriceAlertCreateCubit extends SessionCubit<PriceAlertCreateState> {
  readonly decimals: number;
  private readonly repository = sl(PriceAlertRepository);

  constructor(readonly args: PriceAlertArgs) {
    super(new PriceAlertCreateState({ currentPrice: args.currentPrice }));
    this.decimals = limitDecimals(args.decimals);
    this.listen(this.repository.changes, () => this.loadCount());
    void this.loadCount();
  }

  get currentPriceText(): string {
    const { currentPrice } = this.state;
    return currentPrice === null ? '—' : alertPriceText(currentPrice, this.args);
  }

  /** The current price, or `NaN` where there is none. */
  private get priceNow(): number {
    const { currentPrice } = this.state;
    return currentPrice !== null && currentPrice > 0 ? currentPrice : Number.NaN;
  }

  /** Reloads everything. The threshold stays, and its distance in percent is calculated anew. */
  async refresh(): Promise<void> {
    // Not after the price: until then, a request that died while the phone slept could still report its failure.
    void this.loadCount();
    await this.launch(sl(MainApiService).getSnapshot(this.args.symbolId), {
      load: 'price',
      resultData: ({ price }) => this.compareWith(price),
    });
  }

  onPriceChanged(priceText: string): void {
    const threshold = this.round(parsePrice(priceText));
    const percent = roundTo(((threshold - this.priceNow) / this.priceNow) * 100, 0);
    const isOffered = threshold > 0 && percent >= LOWEST && percent <= HIGHEST;
    this.enter(priceText, isOffered ? `${percent}` : '', isOffered ? threshold : null);
  }

  onPercentChanged(percentText: string): void {
    const percent = /^\s*-?\d+\s*$/.test(percentText) ? Number(percentText) : Number.NaN;
    const threshold = this.round(this.priceNow * (percent / 100 + 1));
    const isOffered = threshold > 0 && percent >= LOWEST && percent <= HIGHEST;
    this.enter(isOffered ? threshold.toFixed(this.decimals) : '', percentText, isOffered ? threshold : null);
  }

  async create(): Promise<void> {
    if (!this.state.canCreate) return;
    await this.once('create', async () => {
      await this.launch(this.send(this.round(parsePrice(this.state.priceText))), {
        loading: (isSubmitting) => this.change({ isSubmitting }),
        resultData: () => this.change({ isCreated: true, canCreate: false }),
        errorData: (errorText) => this.tellOnce({ errorText }),
      });
    });
  }

  /** Reloads the price first: if it was stale, the alert might wait for a threshold that has already been passed. */
  private async send(threshold: number): Promise<void> {
    const { symbolId: symbol } = this.args;
    const before = this.priceNow;
    const { price: now } = await sl(MainApiService).getSnapshot(symbol);
    this.compareWith(now);
    const isAhead = now !== null && (threshold - this.round(now)) * (threshold - this.round(before)) > 0;
    if (!isAhead) throw new ShownError(`${CoreL10n.current.assetCurrentPrice} ${this.currentPriceText}`);
    await this.repository.create({ symbol, createPrice: now, price: threshold });
  }

  private compareWith(currentPrice: number | null): void {
    this.change({ currentPrice });
    const { priceText, percentText } = this.state;
    if (priceText === '') this.onPercentChanged(percentText);
    else this.onPriceChanged(priceText);
  }

  private async loadCount(): Promise<void> {
    const { symbolId: symbol } = this.args;
    await this.launch(this.repository.getAlerts({ active: true, page: 1, symbol, pageSize: 1 }), {
      load: 'count',
      resultData: ({ meta }) => this.change({ activeCount: meta.totalCount }),
      // Clients who read an error once the alert is made would make it again.
      errorData: (loadError) => this.state.isCreated || this.tellOnce({ loadError }),
    });
  }

  private enter(priceText: string, percentText: string, threshold: number | null): void {
    const sameAsCurrentPrice = threshold !== null && threshold === this.round(this.priceNow);
    this.change({ priceText, percentText, sameAsCurrentPrice, canCreate: threshold !== null && !sameAsCurrentPrice });
  }

  /** To the instrument's precision. */
  private round(price: number): number {
    const ticks = 10 ** this.decimals;
    return Math.round(price * ticks) / ticks;
  }
}
