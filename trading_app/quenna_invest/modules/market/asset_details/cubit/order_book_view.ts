import { CoreL10n } from '~/core/generated/l10n';
import type { OrderBookQuoteModel } from '~/core/src/common/data/models/order_book/order_book_model';
import { formatVolume, wholePercent } from './asset_formats';

const SHOWN_LEVELS = 12;

export interface VelkorAssetOrderBookLevelData {
  readonly priceText: string;
  readonly volumeText: string;
  /** Of the largest volume on this side, from 0 to 1. */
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

/** "62% sell", or the volume where no percentage is told. */
export function orderBookSummary(volume: number | null, side: string, percent: number | null): string {
  if (percent !== null) return `${wholePercent(percent)}% ${side.toLowerCase()}`;
  return volume === null ? CoreL10n.current.assetUnknown : `${formatVolume(volume)} ${side.toLowerCase()}`;
}

/** A side's part of the whole volume, in percent; half of it as long as nothing is known. */
export function orderBookShare(own: number | null, opposite: number | null): number {
  const share = own === null ? 100 - (opposite === null ? 50 : wholePercent(opposite)) : wholePercent(own);
  return Math.min(Math.max(share, 0), 100);
}
