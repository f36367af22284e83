import { CoreL10n } from '~/core/generated/l10n';
import type { SymbolGraphRequest } from '~/core/src/common/data/models/price_history/symbol_graph_request';
import { XString } from '~/core/src/extensions/string_extension';
import { VelkorAssetGraphPeriod } from '~/trading_app/modules/market/domain/velkor_asset_graph_period';

const BARS = 10;

const values = ['all', 'year', 'month', 'week', 'day'] as const;

/** How far back a chart of prices goes, in the order in which it is offered. */
export type SymbolGraphPeriod = (typeof values)[number];

export const SymbolGraphPeriod = {
  values,

  localeName: (period: SymbolGraphPeriod): string => XString.capitalize(CoreL10n.current[period]),

  request: (period: SymbolGraphPeriod): SymbolGraphRequest =>
    VelkorAssetGraphPeriod.request(period).copyWith({ count: BARS, raw: null }),
};
