import { boolean, enumOf, Field, id, list, text, value } from '~/platform/fields';
import { record } from '~/platform/record';
import { wireEnum } from '~/platform/wire_enum';

export const QuestionType = wireEnum('QuestionType', {
  unknown: 'Unknown',
  dropdown: 'Dropdown',
  checkboxes: 'Checkboxes',
  multipleChoice: 'MultipleChoice',
  paragraph: 'Paragraph',
  shortAnswer: 'ShortAnswer',
});
export type QuestionType = keyof typeof QuestionType.members;

/** An option that a question offers, or that a client has chosen. */
export class QuestionOption extends record('QuestionOption', {
  questionOptionId: id('questionOptionId').required(),
  name: text('name').required(),
  /** The client may add a text of their own. */
  isOther: boolean('isOther').required(),
  /** The client's own text. It is only sent: the cabinet's answers do not have it. */
  answerText: new Field<string | null>('answerText', () => null),
}) {
  /** Leaves out the name, which the cabinet knows. */
  override toJson(): Record<string, unknown> {
    const { name: _, ...json } = super.toJson();
    return json;
  }
}

export class Question extends record('Question', {
  questionId: id('questionId').required(),
  theme: text('theme'),
  questionTypeId: enumOf('questionTypeId', QuestionType).or('unknown'),
  name: text('name').required(),
  questionOptions: list('questionOptions', QuestionOption).required(),
  /** What is wrong with the client's answer; empty when nothing is. */
  error: value(''),
}) {}

/** The questions that tell how much risk suits a client. */
export class RiskProfile extends record('RiskProfile', {
  profileId: id('profileId').required(),
  profileTypeId: text('profileTypeId').required(),
  name: text('name').required(),
  questions: list('questions', Question).required(),
}) {}
