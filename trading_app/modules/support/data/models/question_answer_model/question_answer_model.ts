import { list, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class QuestionAnswerModel extends record('QuestionAnswerModel', {
  question: text('question').required(),
  /** HTML. */
  answer: text('answer').required(),
  id: text('id').or(''),
}) {}

/** The frequent questions of one section in one language. */
export class QuestionListModel extends record('QuestionListModel', {
  lang: text('lang').required(),
  content: list('content', QuestionAnswerModel).or([]),
}) {}
