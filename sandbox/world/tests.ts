import type { Texts } from '../languages.ts';

interface TestAnswer {
  readonly id: number;
  readonly text: Texts;
  /** Which of the footnotes explains it, counted from 1. */
  readonly footnote?: number;
}

export interface TestQuestion {
  readonly id: number;
  readonly text: Texts;
  readonly fewAnswers?: boolean;
  /** The `id` of an answer to an earlier question. A client who gave it is not asked this one. */
  readonly optionalWhenAnswer?: number;
  readonly answers: readonly TestAnswer[];
  /** Missing where every answer is right. */
  readonly right?: number;
}

export interface TestCategory {
  readonly id: number;
  readonly name: Texts;
  readonly blocks: readonly { readonly name: Texts; readonly questions: readonly TestQuestion[] }[];
}

/** Whether someone who gave these answers knows enough. */
export function isPassed({ blocks }: TestCategory, answers: readonly number[]): boolean {
  const questions = blocks.flatMap((block) => block.questions);
  return questions.every(({ right }) => right === undefined || answers.includes(right));
}
