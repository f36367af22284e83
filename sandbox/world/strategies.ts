import { strategies, type Tag } from './strategies_data.ts';

export interface Strategy {
  readonly strategyId: number;
  readonly name: string;
  readonly authorId: number;
  readonly description: string;
  /** Expected in a year, in percent. */
  readonly apr: number;
  readonly drawdown: number;
  /** From 1, the most careful, to 5. */
  readonly riskLevel: number;
  readonly minimumInvestment: number;
  readonly market: string;
  readonly currency: string;
  readonly tags: readonly Tag[];
  readonly instrumentTypes: string;
  /** It borrows. */
  readonly margin: boolean;
  /** What it holds, in equal parts. */
  readonly symbols: readonly string[];
  /** The house's trading ideas are a strategy that nobody can follow. */
  readonly status: 'published' | 'closed' | 'internal';
}

export const riskLevels = ['Unknown', 'Conservative', 'Cautious', 'Balanced', 'Growth', 'Aggressive'];

export function findStrategy(strategyId: number): Strategy | null {
  return strategies.find((strategy) => strategy.strategyId === strategyId) ?? null;
}
