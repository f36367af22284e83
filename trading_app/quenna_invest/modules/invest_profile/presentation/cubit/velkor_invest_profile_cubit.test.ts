import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { UserModel } from '~/core/src/common/data/models/user/user_model';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { Analytics } from '~/trading_app/core/logging/analytics';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import { ClientFileResponse } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/client_file_response';
import { QuestionRequest } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/question_request';
import { Question, RiskProfile } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/risk_profile';
import { RiskProfilingProcessingResponse } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/risk_profiling_processing_response';
import { GetUserClientUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import { VelkorInvestProfileCubit } from './velkor_invest_profile_cubit';

const questions = [7, 3].map((questionId) => new Question({ questionId, name: 'q', questionOptions: [] }));
const profile = new RiskProfile({ profileId: 1, profileTypeId: 'a', name: 'Risk', questions });
const answerTo = (questionId: number, answerText = '') =>
  new QuestionRequest({ questionId, answerText, questionOptions: [] });

let user: UserModel;
let process: HeldOperation<[readonly QuestionRequest[], number], RiskProfilingProcessingResponse>;
const api = {
  getRiskProfile: vi.fn(),
  getRiskProfileDescription: vi.fn(),
  getClientFile: vi.fn(),
  completeProfiling: vi.fn(),
};
const forceUpdate = vi.fn();
const getClient = vi.fn();

beforeEach(async () => {
  await CoreL10n.load('en');
  user = new UserModel({ externalId: '123', riskProfileId: 3, riskProfileName: 'Bold' });
  process = new HeldOperation();
  api.getRiskProfile.mockReset().mockResolvedValue(profile);
  api.getRiskProfileDescription.mockReset().mockResolvedValue('Much');
  api.getClientFile.mockReset().mockResolvedValue(new ClientFileResponse({ data: btoa('pdf') }));
  api.completeProfiling.mockReset().mockResolvedValue(undefined);
  forceUpdate.mockReset().mockRejectedValue(new Error('offline'));
  getClient.mockReset().mockResolvedValue({ profilingLastPassingDateTime: null });
  locator.standIn(GetUserClientUseCase, { execute: getClient });
  locator.standIn(GetInvestProfileUseCase, { execute: async () => user });
  locator.standIn(CabinApiService, { ...api, processRiskProfile: process.execute });
  locator.standIn(ForceUpdateUseCase, { execute: forceUpdate });
  locator.standIn(CoreAppStorage, { getLocale: async () => 'hy' });
  locator.standIn(Analytics, { setUserId: () => {} });
});

async function opened(): Promise<{ cubit: VelkorInvestProfileCubit; signings: Signing[] }> {
  const cubit = new VelkorInvestProfileCubit();
  const signings: Signing[] = [];
  cubit.stream.subscribe(({ signing }) => signing !== null && signings.push(signing));
  await settle();
  return { cubit, signings };
}

it('is loading until the profile and the questions have come or failed', async () => {
  const description = new HeldOperation<unknown[], string>();
  api.getRiskProfileDescription.mockImplementation(description.execute);
  api.getRiskProfile.mockRejectedValue(refusal({ message: 'busy' }));
  const { cubit } = await opened();
  expect(cubit.state).toMatchObject({ isLoading: true, riskProfileName: 'Bold', onboardingError: 'busy' });
  await description.end(0, 'Much');
  expect(cubit.state).toMatchObject({ isLoading: false, riskProfileDescription: 'Much', profile: null });
  expect(description.given).toEqual([[123, 'am']]);

  api.getRiskProfile.mockResolvedValue(profile);
  void cubit.get();
  await settle();
  // Asked again before the former request has failed, as by a phone that wakes up.
  void cubit.get();
  await settle();
  await description.end(1, new Error('cut off'));
  expect(cubit.state).toMatchObject({ isLoading: true, onboardingError: '' });
  await description.end(2, 'Much');
  expect(cubit.state).toMatchObject({ isLoading: false, onboardingError: '', profile });

  user = new UserModel({ externalId: 'none' });
  const { state } = (await opened()).cubit;
  expect(state).toMatchObject({ isLoading: false, onboardingError: CoreL10n.current.errorOccurred });
  expect(description.given).toHaveLength(3);
});

it('sends all answers once, in the order in which they were first given, and has their document signed', async () => {
  const { cubit, signings } = await opened();
  const errors = () => cubit.state.profile?.questions.map(({ error }) => error !== '');
  await cubit.submit();
  expect([errors(), process.given.length]).toEqual([[true, true], 0]);
  cubit.setAnswer(answerTo(3, 'a'));
  expect([errors(), cubit.validate(questions[0] as Question), errors()]).toEqual([
    [false, false],
    false,
    [true, false],
  ]);
  cubit.setAnswer(answerTo(7));
  cubit.setAnswer(answerTo(3, 'b'));

  void cubit.submit();
  await cubit.submit();
  expect(process.given).toEqual([[[answerTo(3, 'b'), answerTo(7)], 123]]);
  await process.end(0, new RiskProfilingProcessingResponse({ documentId: 5, profileResultId: 8 }));
  expect(signings).toMatchObject([{ docs: [{ title: CoreL10n.current.investmentProfileCertificate }] }]);

  await signings[0]?.sign({ confirmationToken: 't', confirmationCode: '012345' });
  const completion = { clientId: 123, profileResultId: 8, confirmationCode: '012345', token: 't' };
  expect([api.completeProfiling.mock.calls, forceUpdate.mock.calls.length]).toEqual([[[completion]], 1]);

  cubit.clearAnswers();
  await cubit.submit();
  expect([errors(), process.given.length]).toEqual([[true, true], 1]);

  for (const id of [3, 7]) cubit.setAnswer(answerTo(id));
  void cubit.submit();
  cubit.clearAnswers();
  await process.end(1, new RiskProfilingProcessingResponse({ documentId: 6, profileResultId: 9 }));
  expect(signings).toHaveLength(1);
});

it('offers nothing to sign without a readable document and a result, and says why', async () => {
  const { cubit, signings } = await opened();
  const errors: string[] = [];
  cubit.stream.subscribe(({ error }) => error !== '' && errors.push(error));
  for (const { questionId } of questions) cubit.setAnswer(answerTo(Number(questionId)));
  const { errorOccurred } = CoreL10n.current;
  async function submit(answer: RiskProfilingProcessingResponse | Error) {
    void cubit.submit();
    await process.end(-1, answer);
  }
  await submit(refusal({ message: 'busy' }));
  await submit(new RiskProfilingProcessingResponse({ profileResultId: 8 }));
  await submit(new RiskProfilingProcessingResponse({ success: false, retryAfterMinutes: 30 }));
  api.getClientFile.mockResolvedValueOnce(new ClientFileResponse({ fileName: 'a.pdf' }));
  await submit(new RiskProfilingProcessingResponse({ documentId: 5, profileResultId: 8 }));
  expect([signings, cubit.state.isLoadingButton]).toEqual([[], false]);
  const later = 'You can answer the questions again in 30 min';
  expect(errors).toEqual(['busy', errorOccurred, later, errorOccurred]);
  // The answers count already: only their document is asked for again.
  await cubit.submit();
  expect([signings.length, process.given.length]).toEqual([1, 4]);

  cubit.setAnswer(answerTo(3, 'b'));
  await submit(new RiskProfilingProcessingResponse({ documentId: 5 }));
  const signature = signings[1]?.sign({ confirmationToken: 't', confirmationCode: '1' });
  await expect(signature).rejects.toThrow(errorOccurred);
  expect(api.completeProfiling).not.toHaveBeenCalled();
});

it('looks up whether the client has signed when the answer is lost, also after a retry was refused', async () => {
  const { cubit, signings } = await opened();
  for (const { questionId } of questions) cubit.setAnswer(answerTo(Number(questionId)));
  void cubit.submit();
  await process.end(0, new RiskProfilingProcessingResponse({ documentId: 5, profileResultId: 8 }));
  api.completeProfiling.mockRejectedValue(refusal(null, 504));
  const sign = () => signings[0]?.sign({ confirmationToken: 't', confirmationCode: '1' });
  vi.useFakeTimers();
  const refused = expect(sign()).rejects.toThrow(CoreL10n.current.orderTimeoutTitle);
  await vi.advanceTimersByTimeAsync(20_000);
  await refused;
  vi.useRealTimers();
  api.completeProfiling.mockRejectedValue(refusal({ message: 'This code was used' }));
  await expect(sign()).rejects.toThrow();
  getClient.mockResolvedValue({ profilingLastPassingDateTime: '2026-03-01T10:00:00' });
  await sign();
  expect(forceUpdate).toHaveBeenCalledOnce();
});
