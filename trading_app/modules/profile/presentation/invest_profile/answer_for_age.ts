import type { AnswerModel } from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';

/** "25", or "26 to 35". */
const AGES = /(\d+)(?:\s*[^\d]+\s*(\d+))?/g;

/** An answer names the highest age that it is meant for, or the lowest and the highest. Its last numbers count. */
function isMeantFor(age: number, text: string): boolean {
  const ages = [...text.matchAll(AGES)].at(-1);
  if (ages === undefined) return false;
  const [, first, second] = ages;
  return second === undefined ? age <= Number(first) : Number(first) <= age && age <= Number(second);
}

/** The answer to the question for the age; the last one where none names it. */
export function answerForAge(answers: readonly AnswerModel[], age: number): AnswerModel | undefined {
  const candidates = answers.filter(({ text }) => text !== null);
  return candidates.find(({ text }) => isMeantFor(age, text ?? '')) ?? candidates.at(-1);
}
