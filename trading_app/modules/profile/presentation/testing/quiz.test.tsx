// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { locator } from '~/platform/locator';
import { route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { HeldOperation } from '~/platform/testing/held_operation';
import { button, draw, tap } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { CategoryQuizModel } from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';
import { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import { TestingCategoryModel } from '~/trading_app/modules/profile/data/models/testing_category/testing_category_model';
import {
  CreateOperationAndExecuteUseCase,
  PrepareUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import { GetTestingCategoryQuizUseCase } from '~/trading_app/modules/profile/domain/use_cases/testing_use_cases';
import { PrepareQuizRoute, QuizRoute, ResultRoute } from '~/trading_app/navigation/routes';

const answers = (...ids: number[]) => ids.map((id) => ({ id, text: `answer ${id}` }));
const quiz = CategoryQuizModel.fromJson({
  category: 4,
  snapshot: 'v1',
  footnotes: ['from books'],
  blocks: [
    {
      name: 'Experience',
      questions: [
        { id: 1, text: 'known?', fewAnswers: true, answers: [...answers(11, 12), { id: 13, footnote: 1 }] },
        { id: 2, text: 'traded?', optionalWhenAnswer: 11, answers: answers(21) },
      ],
    },
    { name: 'Knowledge', questions: [{ id: 3, text: 'risky?', answers: answers(31, 32) }] },
  ],
});

const SignRoute = route('SignRoute', async () => () => <h1>sign</h1>);
const getQuiz = vi.fn(async () => quiz);
const submission = new HeldOperation<[{ data: object }], object>();
const pages = [PrepareQuizRoute, QuizRoute, ResultRoute, SignRoute].map(({ page }) => page);
let router: StackRouter;

beforeAll(async () => {
  for (const page of pages) await page.load();
});

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['performance'] });
  await CoreL10n.load('en');
  submission.given.length = 0;
  locator.standIn(PrepareUseCase, { execute: async () => new PrepareModel({ success: true }) });
  locator.standIn(GetTestingCategoryQuizUseCase, { execute: getQuiz });
  locator.standIn(CreateOperationAndExecuteUseCase, submission);
  router = new StackRouter(pages.map((page) => ({ page })));
  const testingCategory = new TestingCategoryModel({ id: 4, name: 'bonds' });
  await router.replaceAll([PrepareQuizRoute({ testingCategory, onSuccess: () => {} })]);
  await draw(<RouterView router={router} />);
  await act(settle);
});

const tick = (answer: string) =>
  act(async () => {
    const labels = [...document.querySelectorAll('label')];
    labels
      .find(({ textContent }) => textContent === answer)
      ?.querySelector('input')
      ?.click();
  });
const sees = (text: string) => document.body.textContent?.includes(text);

async function start(): Promise<void> {
  await tap('Start');
  await act(settle);
}

it('skips questions that earlier answers make needless, and hands the answers in once', async () => {
  await start();
  expect([sees('Experience'), sees('1.from books'), button('Next').disabled]).toEqual([true, true, true]);
  await tick('answer 12');
  await tap('Next');
  expect(sees('traded?')).toBe(true);
  vi.advanceTimersByTime(300);
  await act(async () => void router.back());
  await act(settle);

  await start();
  expect(button('Next').disabled).toBe(true);
  for (const answer of ['answer 12', 'answer 11']) await tick(answer);
  await tap('Next');
  expect([sees('traded?'), sees('risky?')]).toEqual([false, true]);
  for (const answer of ['answer 32', 'answer 31']) await tick(answer);
  const next = button('Next');
  await act(async () => {
    next.click();
    next.click();
  });
  const data = { answers: ['12', '11', '31'], category: 4, snapshot: 'v1' };
  expect(submission.given).toEqual([[{ operationType: 'categorization', data }]]);
  await act(() => submission.end(0, { success: true, operationId: 7, documents: null }));
  expect(router.pages.map(({ name }) => name)).toEqual(['PrepareQuizRoute', 'SignRoute']);
});

it('begins again when the questions of another attempt come late and are not the same', async () => {
  const loading = new HeldOperation<[], CategoryQuizModel>();
  getQuiz.mockImplementationOnce(loading.execute);
  await start();
  vi.advanceTimersByTime(300);
  await act(async () => void router.back());
  await act(settle);

  await start();
  await tick('answer 11');
  await tap('Next');
  await act(() => loading.end(0, quiz.copyWith({ snapshot: 'v2' })));
  for (const answer of ['answer 12', 'answer 21', 'answer 31']) {
    await tick(answer);
    await tap('Next');
  }
  const data = { answers: ['12', '21', '31'], category: 4, snapshot: 'v2' };
  expect(submission.given).toEqual([[{ operationType: 'categorization', data }]]);
});

it('says that a test was not passed, with the reason if there is one', async () => {
  for (const [outcome, reason] of [
    [new ShownError('Try tomorrow'), true],
    [{ success: false, operationId: 7, documents: null }, false],
  ] as const) {
    await start();
    await tick('answer 11');
    await tap('Next');
    await tick('answer 32');
    await tap('Next');
    await act(() => submission.end(-1, outcome));
    expect([sees('Test Not Passed'), sees('Try tomorrow')]).toEqual([true, reason]);
    await tap('Retake Test');
    await act(settle);
    expect(router.pages.map(({ name }) => name)).toEqual(['PrepareQuizRoute']);
  }
});
