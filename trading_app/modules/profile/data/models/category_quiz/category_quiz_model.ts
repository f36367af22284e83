import { boolean, id, integer, list, text, value } from '~/platform/fields';
import { record } from '~/platform/record';

export class AnswerModel extends record('AnswerModel', {
  id: id('id'),
  text: text('text'),
  footnote: integer('footnote'),
  /** False where the answer follows from what is known about the client. */
  editable: value<boolean>(true),
}) {}

export class QuestionModel extends record('QuestionModel', {
  id: id('id'),
  text: text('text'),
  /** Several answers may be chosen. */
  fewAnswers: boolean('fewAnswers'),
  footnote: integer('footnote'),
  /** The `id` of an answer that makes this question needless. */
  optionalWhenAnswer: id('optionalWhenAnswer'),
  answers: list('answers', AnswerModel),
}) {}

export class BlockModel extends record('BlockModel', {
  name: text('name'),
  questions: list('questions', QuestionModel),
}) {}

export class CategoryQuizModel extends record('CategoryQuizModel', {
  category: id('category'),
  blocks: list('blocks', BlockModel),
  footnotes: list('footnotes', text()),
  /** The version of the test; goes back with the answers. */
  snapshot: text('snapshot'),
}) {}
