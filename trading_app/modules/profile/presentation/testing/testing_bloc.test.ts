import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { latestService } from '~/core/testing/websocket_service';
import { locator, sl } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import {
  TestingCategoriesProfileModel,
  TestingCategoryModel,
} from '~/trading_app/modules/profile/data/models/testing_category/testing_category_model';
import { GetTestingProfileUseCase } from '~/trading_app/modules/profile/domain/use_cases/testing_use_cases';
import { TestingBloc } from './testing_bloc';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

const category = (id: number, success: boolean | null = null) =>
  new TestingCategoryModel({ id, complexProductCategory: id * 10, success });
let ownTests: () => Promise<TestingCategoriesProfileModel>;

beforeEach(async () => {
  await CoreL10n.load('en');
  ownTests = async () => new TestingCategoriesProfileModel({ categories: [category(3, true), category(1, true)] });
  locator.standIn(BrisolApiService, {
    getTestingCategories: async () => [1, 2, 3].map((id) => category(id)),
  });
  locator.standIn(GetTestingProfileUseCase, { execute: () => ownTests() });
});

it.each([
  [[], [2, 3], [null, true]],
  [
    [30, 70, 10],
    [3, 1],
    [true, null],
  ],
])('lists for %j the tests %j, passed: %j', async (required, ids, passed) => {
  const bloc = new TestingBloc(required);
  await settle();
  const { getMergedCategories: shown, isLoading } = bloc.state;
  expect([shown.map(({ id }) => id), shown.map(({ success }) => success), isLoading]).toEqual([ids, passed, false]);
});

it('lists the tests also when the results of the client cannot be loaded', async () => {
  ownTests = async () => Promise.reject(new Error('no token'));
  const bloc = new TestingBloc([]);
  await settle();
  expect(bloc.state.getMergedCategories).toHaveLength(2);
});

it('says why there are no tests', async () => {
  vi.spyOn(sl(BrisolApiService), 'getTestingCategories').mockRejectedValueOnce(new Error('no token'));
  const bloc = new TestingBloc([]);
  await settle();
  expect(bloc.state.message).toBe(CoreL10n.current.unknownError);
  await bloc.getCategories();
  expect(bloc.state).toMatchObject({ message: '', isLoading: false, testingCategories: [{ id: 2 }, { id: 3 }] });
});

it('does not offer a test again that was just passed, even before the broker knows of it', async () => {
  const bloc = new TestingBloc([]);
  await settle();
  const passed = () => bloc.state.getMergedCategories.map(({ success }) => success);
  bloc.pass(category(2));
  expect(passed()).toEqual([true, true]);
  ownTests = async () => new TestingCategoriesProfileModel({ categories: [category(2, true)] });
  latestService().push({ channel: 'UserPassedTestsChanged' });
  await settle();
  expect(passed()).toEqual([true, null]);
});
