import type { NewsModel } from '~/core/src/common/data/models/news/news_model';
import { SymbolGraphModel } from '~/core/src/common/data/models/price_history/symbol_graph_model';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import type { UserModel } from '~/core/src/common/data/models/user/user_model';
import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import type { SymbolGraphPeriod } from './symbol_graph_period';

/** Stands first among the tests of an instrument that only qualified investors may trade. */
const QUALIFIED_ONLY = 0;

type Graphs = Partial<Readonly<Record<SymbolGraphPeriod, SymbolGraphModel | null>>>;

export class SymbolState extends record('SymbolState', {
  /** The instrument's record is being loaded. It tells who may trade it, and where. */
  isLoading: value(false),
  /** The record has arrived. Until then there may be no more than its identifier. */
  isKnown: value(false),
  /** The chart of the chosen period is on its way. */
  isGraphLoading: value(false),
  symbol: value(new SymbolModel()),
  snapshot: value<SymbolSnapshotModel | null>(null),
  /** Those that were loaded; null for a period without any. */
  graphs: value<Graphs>({}),
  graphPeriod: value<SymbolGraphPeriod>('month'),
  news: value<readonly NewsModel[]>([]),
  user: value<UserModel | null>(null),
}) {
  get graph(): SymbolGraphModel {
    return this.graphs[this.graphPeriod] ?? new SymbolGraphModel();
  }

  /** The client has not passed all the tests that trading the instrument takes. */
  get testRequired(): boolean {
    const passed = this.user?.passedTests ?? [];
    return this.symbol.requiredTest?.some((test) => !passed.includes(test)) ?? false;
  }

  get needQualification(): boolean {
    return this.user?.isQualified === false && this.symbol.requiredTest?.[0] === QUALIFIED_ONLY;
  }
}
