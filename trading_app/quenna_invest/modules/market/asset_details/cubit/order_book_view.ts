import { CoreL10n } from '~/core/generated/l10n';
import type { OrderBookModel, OrderBookQuoteModel } from '~/core/src/common/data/models/order_book/order_book_model';
import { roundTo } from '~/platform/numbers';
import { formatVolume } from './asset_formats';

const SHOWN_LEVELS = 12;

export interface VelkorAssetOrderBookLevelData {
  readonly priceText: string;
  readonly volumeText: string;
  /** The part of the largest volume on this side, from 0 to 1. */
  readonly volumeRatio: number;
}

export function orderBookLevels(
  levels: readonly OrderBookQuoteModel[],
  priceTextOf: (price: number | null) => string,
): VelkorAssetOrderBookLevelData[] {
  const shown = levels.slice(0, SHOWN_LEVELS);
  const largest = Math.max(...shown.map(({ volume }) => volume ?? 0));
  return shown.map(({ price, volume }) => ({
    priceText: priceTextOf(price),
    volumeText: formatVolume(volume ?? 0),
    volumeRatio: largest > 0 ? (volume ?? 0) / largest : 0,
  }));
}

/** Each side's share of the volume, in whole percent. Some order books tell fractions, which add up to 1. */
export function volumeShares({ bidsVolumePct: bids, asksVolumePct: asks }: OrderBookModel) {
  const whole = roundTo((bids ?? 0) + (asks ?? 0), 2) <= 1 ? 100 : 1;
  const inPercent = (share: number | null) => (share === null ? null : roundTo(share * whole, 0));
  return { bids: inPercent(bids), asks: inPercent(asks) };
}

/** "62% sell", or the volume where no percentage is told. */
export function orderBookSummary(volume: number | null, side: string, percent: number | null): string {
  if (percent !== null) return `${percent}% ${side.toLowerCase()}`;
  return volume === null ? CoreL10n.current.assetUnknown : `${formatVolume(volume)} ${side.toLowerCase()}`;
}

/** A side's part of the whole volume, in percent; half of it as long as nothing is known. */
export function orderBookShare(own: number | null, opposite: number | null): number {
  const share = own ?? 100 - (opposite ?? 50);
  return Math.min(Math.max(share, 0), 100);
}
