import type { QuestionModel } from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';

/** Questions with what was answered to each, in the order in which they were first answered. */
export type Answered<T> = readonly (readonly [question: QuestionModel, answer: T])[];

export function answerTo<T>(answered: Answered<T>, question: QuestionModel): T | undefined {
  return answered.find(([other]) => other.equals(question))?.[1];
}

export function withAnswer<T>(answered: Answered<T>, question: QuestionModel, answer: T): Answered<T> {
  const index = answered.findIndex(([other]) => other.equals(question));
  return index === -1 ? [...answered, [question, answer]] : answered.with(index, [question, answer]);
}
