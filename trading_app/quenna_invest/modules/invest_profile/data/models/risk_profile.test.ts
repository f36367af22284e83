import { expect, it } from 'vitest';
import { Question, QuestionOption } from './risk_profile';

it.each([
  ['MultipleChoice', 'multipleChoice'],
  ['multipleChoice', 'unknown'],
  [null, 'unknown'],
])('takes a question of type %s for one of type %s', (questionTypeId, type) => {
  const question = Question.fromJson({ questionId: 1, questionTypeId, name: 'q', questionOptions: [] });
  expect(question).toMatchObject({ questionTypeId: type, error: '' });
  expect(question.toJson()).not.toHaveProperty('error');
});

it('sends an option with the text that the client typed, and without its name', () => {
  const option = QuestionOption.fromJson({ questionOptionId: 3, name: 'Other', isOther: true, answerText: 'old' });
  expect(option).toMatchObject({ name: 'Other', answerText: null });
  const answered = option.copyWith({ answerText: 'Art' });
  expect(answered.toJson()).toEqual({ questionOptionId: 3, isOther: true, answerText: 'Art' });
});
