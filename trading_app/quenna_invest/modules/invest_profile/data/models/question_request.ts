import { id, list, text } from '~/platform/fields';
import { record } from '~/platform/record';
import { QuestionOption } from './risk_profile';

/** The client's answer to a question: a text, or the options that they chose. */
export class QuestionRequest extends record('QuestionRequest', {
  questionId: id('questionId').required(),
  answerText: text('answerText').required(),
  questionOptions: list('questionOptions', QuestionOption).required(),
}) {}
