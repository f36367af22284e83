import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { DateTime } from '~/platform/date_time';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { BrisolUserModel } from '~/trading_app/modules/home/data/models/brisol_user/brisol_user_model';
import { GetBrisolUserUseCase } from '~/trading_app/modules/home/domain/use_cases/get_brisol_user_use_case';
import { BrisolAgreementModel } from '~/trading_app/modules/profile/data/models/brisol_agreement/brisol_agreement_model';
import {
  AnswerModel,
  QuestionModel,
} from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';
import { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import {
  GetBrisolAgreementUseCase,
  GetInvestAssetsUseCase,
  GetInvestmentQuestionsUseCase,
  ValidateTestUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/invest_profile_use_cases';
import {
  CreateOperationAndExecuteUseCase,
  PrepareUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import { answerForAge } from './answer_for_age';
import { InvestProfileBloc } from './invest_profile_bloc';

const answers = (...texts: string[]) => texts.map((text, id) => new AnswerModel({ id, text }));
const age = new QuestionModel({ id: 1, text: 'AGE', answers: answers('up to 25', '26 to 50', 'over 50') });
const term = new QuestionModel({ id: 2, text: 'How long?', answers: answers('short', 'long') });
const creation = new HeldOperation<[object], object>();
let questions: readonly QuestionModel[] | Error;

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers({ now: new Date('2026-01-05'), toFake: ['Date'] });
  creation.given.length = 0;
  questions = [age, term];
  const user = new BrisolUserModel({ birthDate: DateTime.local(1988, 12, 31) });
  for (const [UseCase, execute] of [
    [GetInvestAssetsUseCase, async () => []],
    [GetBrisolUserUseCase, async () => user],
    [GetInvestmentQuestionsUseCase, async () => (questions instanceof Error ? Promise.reject(questions) : questions)],
    [PrepareUseCase, async () => new PrepareModel({ success: true })],
    [GetBrisolAgreementUseCase, async () => new BrisolAgreementModel()],
    [ValidateTestUseCase, async () => Promise.reject(new Error('busy'))],
    [CreateOperationAndExecuteUseCase, creation.execute],
  ] as const) {
    locator.singleton<object>(UseCase, { execute });
  }
});
afterEach(() => vi.useRealTimers());

async function open(): Promise<InvestProfileBloc> {
  const bloc = new InvestProfileBloc();
  void bloc.brisolAgreement();
  await settle();
  return bloc;
}

it.each([
  [20, '25; 26–35; 36–50; 50+', '25'],
  [40, '25; 26–35; 36–50; 50+', '36–50'],
  [70, '25; 26–35; 36–50; 50+', '50+'],
  [30, 'any; 18 to 20, or 26 to 35; 99', '18 to 20, or 26 to 35'],
  [30, 'any; none', 'none'],
])('answers at the age of %i out of "%s" with "%s"', (years, texts, answer) => {
  expect(answerForAge(answers(...texts.split('; ')), years)?.text).toBe(answer);
});

it('answers the question for the age itself, and hands everything in once', async () => {
  const bloc = await open();
  const [young] = age.answers as readonly [AnswerModel];
  bloc.answer(age, young);
  expect([bloc.state.prepared, bloc.state.isQuestionAnswered]).toEqual([true, false]);
  for (const answer of term.answers ?? []) bloc.answer(term, answer);
  expect(bloc.state.isQuestionAnswered).toBe(true);
  for (const _tap of [1, 2]) void bloc.validate();
  await settle();
  expect(creation.given).toEqual([[{ operationType: 'investment_profile', data: { answers: ['1', '1'] } }]]);
  await creation.end(0, new Error('offline'));
  expect(bloc.state.status).toBe('error');
});

it('does not hand in an empty questionnaire', async () => {
  questions = new Error('offline');
  const bloc = await open();
  expect([bloc.state.brisolAgreement !== null, bloc.state.isQuestionAnswered]).toEqual([true, false]);
});
