import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator, sl } from '~/platform/locator';
import { refusal } from '~/platform/testing/wire';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import {
  ServiceActionDoc,
  ServiceActivationResponse,
} from '~/trading_app/modules/strategy/data/models/service_activation';
import { SwitchServiceUseCase } from './switch_service_use_case';

const api = {
  startServiceActivation: vi.fn(),
  startServiceDeactivation: vi.fn(),
  completeServiceActivation: vi.fn(),
  completeServiceDeactivation: vi.fn(),
  getServiceConfirmation: vi.fn(),
  getServiceActionDoc: vi.fn(),
};
const getAgreement = vi.fn();
const account = new AccountModel({ account: 'V1', agreementId: 3 });
const answer = (fields: object) => ServiceActivationResponse.fromJson({ isSuccess: true, ...fields });
const begin = (isOn: boolean, useCase = sl(SwitchServiceUseCase)) =>
  useCase.execute(account, 42, { isOn, isIn: ({ isMarginEnabled }) => isMarginEnabled });

beforeEach(async () => {
  vi.resetAllMocks();
  await CoreL10n.load('ru');
  locator.standIn(CabinApiService, api);
  locator.standIn(MainApiService, { getAgreementsById: getAgreement });
});

it('offers all documents or none, and switches the service with their signature', async () => {
  const documents = [
    { clientFileId: 1, name: 'Agreement', nameRu: 'Соглашение' },
    { clientFileId: 2, name: 'Fees' },
    { clientFileId: 3 },
  ];
  api.startServiceDeactivation.mockResolvedValue(answer({ serviceActionId: 'A7', documents }));
  api.getServiceActionDoc.mockResolvedValue(
    new ServiceActionDoc({ fileName: 'file', extension: 'pdf', data: btoa('text') }),
  );
  api.getServiceActionDoc.mockRejectedValueOnce(refusal({ message: 'No fees' }));
  const useCase = sl(SwitchServiceUseCase);
  await expect(begin(false, useCase)).rejects.toThrow();
  // The retry does not start the action again.
  const signing = await begin(false, useCase);
  expect(api.startServiceDeactivation.mock.calls).toEqual([['V1', 42]]);
  expect(signing.docs.map(({ title, file }) => `${title}: ${file?.name}`)).toEqual([
    'Соглашение: file.pdf',
    'Fees: file 2.pdf',
    'file: file 3.pdf',
  ]);
  expect(api.getServiceActionDoc.mock.calls.slice(-3).map(([{ docId }]) => docId)).toEqual([1, 2, 3]);

  const confirmation = { confirmationCode: '012345', confirmationToken: 'T' };
  api.completeServiceDeactivation.mockResolvedValueOnce(answer({ isSuccess: false, unsuccessReason: 'Wrong code' }));
  await expect(signing.sign(confirmation)).rejects.toThrow('Wrong code');
  api.completeServiceDeactivation.mockResolvedValueOnce(answer({}));
  await signing.sign(confirmation);
  expect(api.completeServiceDeactivation).toHaveBeenLastCalledWith({
    portfolioCode: 'V1',
    serviceActionId: 'A7',
    ...confirmation,
  });

  await begin(false, useCase);
  expect(api.startServiceDeactivation).toHaveBeenCalledTimes(2);
});

it.each([
  [{ isSuccess: false, unsuccessReason: 'No such tariff' }, 'No such tariff'],
  [{ isSuccess: false }, 'Произошла ошибка'],
  [{ serviceActionId: null }, 'Произошла ошибка'],
])('takes %o for a refusal', async (fields, message) => {
  api.startServiceActivation.mockResolvedValue(answer(fields));
  await expect(begin(true)).rejects.toThrow(message);
});

it('looks into the agreement when the answer to a signature is lost, and when a retry is refused', async () => {
  api.startServiceActivation.mockResolvedValue(answer({ serviceActionId: 'A7' }));
  api.completeServiceActivation.mockRejectedValue(refusal(null, 504));
  getAgreement.mockResolvedValueOnce(new AgreementModel());
  const signing = await begin(true);
  const sign = () => signing.sign({ confirmationCode: '012345', confirmationToken: 'T' });
  getAgreement.mockResolvedValueOnce(new AgreementModel({ isMarginEnabled: true }));
  await sign();
  getAgreement.mockResolvedValueOnce(new AgreementModel());
  await expect(sign()).rejects.toThrow('Не удалось получить ответ');
  getAgreement.mockRejectedValueOnce(new Error('offline'));
  await expect(sign()).rejects.toThrow('Не удалось получить ответ');
  // By now the cabinet has the signature, and refuses a second one.
  api.completeServiceActivation.mockResolvedValue(answer({ isSuccess: false, unsuccessReason: 'Signed already' }));
  getAgreement.mockResolvedValueOnce(new AgreementModel({ isMarginEnabled: true }));
  await sign();
});

it('takes no wrong code where the agreement has been so before', async () => {
  getAgreement.mockResolvedValue(new AgreementModel({ isMarginEnabled: false }));
  api.startServiceDeactivation.mockResolvedValue(answer({ serviceActionId: 'A7' }));
  api.completeServiceDeactivation.mockResolvedValue(answer({ isSuccess: false, unsuccessReason: 'Wrong code' }));
  const signing = await begin(false);
  await expect(signing.sign({ confirmationCode: '000000', confirmationToken: 'T' })).rejects.toThrow('Wrong code');
});
