import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { roundTo } from '~/platform/numbers';
import type { InvestIdeaCardState } from './invest_idea_card_cubit';

/** "XNAS:QVTA" → "QVTA" */
export function ticker({ symbol }: SignalModel): string {
  const code = symbol?.trim() ?? '';
  return code.slice(code.indexOf(':') + 1) || code;
}

/** The name of the instrument, or its ticker once loading has ended without a name. */
export function titleOf(
  signal: SignalModel,
  { snapshot, isSymbolLoading }: Pick<InvestIdeaCardState, 'snapshot' | 'isSymbolLoading'>,
): string {
  return snapshot?.symbolName?.trim() || (isSymbolLoading ? '' : ticker(signal));
}

/** Whether the idea begins with buying the instrument. */
export function isBuy({ type }: SignalModel): boolean {
  return type !== 'sell' && type !== 'short';
}

/** What the idea earns when its target is reached, in whole percent. */
export function targetReturn(signal: SignalModel): number {
  const { price, takeProfit } = signal;
  // Without a target, an idea to sell would promise 100%.
  if (!price || (!takeProfit && !isBuy(signal))) return 0;
  const growth = (((takeProfit ?? 0) - price) / price) * 100;
  return roundTo(isBuy(signal) ? growth : -growth, 0);
}
