import type { Text, Texts } from '../languages.ts';

export interface Strategy {
  readonly strategyId: number;
  readonly name: Text;
  readonly authorId: number;
  readonly description: Text;
  /** Expected in a year, in percent. */
  readonly apr: number;
  readonly drawdown: number;
  /** The risk profile of the clients whom it suits, from 1, the most careful, to 3. */
  readonly riskLevel: number;
  readonly minimumInvestment: number;
  readonly market: string;
  readonly currency: string;
  readonly tags: readonly Texts[];
  /** Whether it trades with borrowed money. */
  readonly margin: boolean;
  /** What it holds, in equal parts. */
  readonly symbols: readonly string[];
  /** "internal" is for the broker's trading ideas, which are stored as a strategy that nobody can follow. */
  readonly status: 'published' | 'closed' | 'internal';
}

/** What the broker takes for following a strategy. */
export const followingCost: Texts = {
  ru: '1,5% от стоимости портфеля в год',
  en: '1.5% of the portfolio a year',
  hy: 'Տարեկան պորտֆելի 1,5%-ը',
};
