import { beforeEach, expect, it, vi } from 'vitest';
import { ShownError } from '~/core/src/common/config/launch';
import { locator } from '~/platform/locator';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import {
  OperationDataModel,
  OperationTestingModel,
} from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';
import { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import { CreateOperationAndExecuteUseCase, PrepareUseCase } from './operation_use_cases';

const api = { prepare: vi.fn(), createOperation: vi.fn(), executeOperation: vi.fn() };
const getAgreement = vi.fn();
const operationType = 'categorization';

beforeEach(() => {
  for (const call of Object.values(api)) call.mockReset();
  getAgreement.mockReset().mockResolvedValue('A1');
  const dataSource = new HomeDataSource({} as never, {} as never);
  locator.singleton(HomeDataSource, Object.assign(dataSource, { getAgreement }));
  locator.standIn(BrisolApiService, api);
});

it.each([
  [{ operationType }, 'A1', { agreementNumber: 'A1', operationType }],
  [{ operationType, category: 0 }, 'A1', { agreementNumber: 'A1', data: { category: 0 }, operationType }],
  [{ operationType }, null, { operationType }],
])('sends for %j, with the active agreement %s, the request %j', async (params, agreement, body) => {
  getAgreement.mockResolvedValue(agreement);
  api.prepare.mockResolvedValue(new PrepareModel());
  await new PrepareUseCase().execute(params);
  expect(api.prepare.mock.calls[0]?.[0].toJson()).toEqual(body);
});

it('tells the client only what the partner broker says', async () => {
  api.prepare.mockResolvedValue(new PrepareModel({ success: false, errorMessage: 'Passed already' }));
  await expect(new PrepareUseCase().execute({ operationType })).rejects.toEqual(new ShownError('Passed already'));
  const validations = [{ isError: true, message: 'Too early' }];
  api.prepare.mockResolvedValue(new PrepareModel({ success: false, errorMessage: '', validations }));
  await expect(new PrepareUseCase().execute({ operationType })).rejects.toEqual(new ShownError('Too early'));
  api.createOperation.mockResolvedValue(new PrepareModel({ success: true }));
  const creation = new CreateOperationAndExecuteUseCase().execute({ operationType });
  await expect(creation).rejects.not.toBeInstanceOf(ShownError);
  expect(api.executeOperation).not.toHaveBeenCalled();
});

it('reads what an operation led to, and makes none without an agreement', async () => {
  api.createOperation.mockResolvedValue(new PrepareModel({ success: false, operationId: 12 }));
  api.executeOperation.mockResolvedValue(
    new OperationTestingModel({ data: new OperationDataModel({ success: true }) }),
  );
  const useCase = new CreateOperationAndExecuteUseCase();
  expect(await useCase.execute({ operationType })).toMatchObject({
    operationId: 12,
    agreementNumber: 'A1',
    success: true,
  });
  expect(api.createOperation.mock.calls).toEqual([[{ agreementNumber: 'A1', operationType, data: {} }]]);
  getAgreement.mockResolvedValue(null);
  await expect(useCase.execute({ operationType })).rejects.toThrow('agreement is null');
  expect(api.createOperation).toHaveBeenCalledOnce();
});
