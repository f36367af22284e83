import { expect, it } from 'vitest';
import { AnswerModel } from './category_quiz/category_quiz_model';
import { InvestAssetsModel } from './invest_assets/invest_assets_model';
import { PrepareModel } from './prepare/prepare_model';

const remark = { isError: false, message: 'remark' };
const error = { isError: true, message: 'error' };

it.each([
  [{ errorMessage: 'refused', validations: [error] }, 'refused'],
  [{ validations: [remark, error] }, 'error'],
  [{ validations: [remark, { isError: true }] }, 'remark'],
  [{ validations: [] }, null],
  [{}, null],
])('finds in %j the message "%s"', (json, message) => {
  expect(PrepareModel.fromJson(json).getErrorMessage).toBe(message);
});

it.each([
  [{ expectedYieldRUBLow: 4, expectedYieldRUBHigh: 10.9, expectedYieldRUB: 7 }, '4-10%'],
  [{ expectedYieldRUBLow: 4, expectedYieldRUB: 7 }, '7%'],
  [{ expectedYieldRUBHigh: 10 }, '10%'],
  [{}, ''],
  [null, ''],
])('tells the return of %j as "%s"', (params, text) => {
  expect(InvestAssetsModel.fromJson({ params }).expectedRub).toBe(text);
});

it('neither reads nor sends whether an answer may be changed', () => {
  const answer = AnswerModel.fromJson({ id: 5, text: 'Yes', editable: false });
  expect(answer.editable).toBe(true);
  expect(answer.toJson()).toEqual({ id: 5, text: 'Yes', footnote: null });
  expect(answer.copyWith({ editable: false }).equals(answer)).toBe(false);
});
