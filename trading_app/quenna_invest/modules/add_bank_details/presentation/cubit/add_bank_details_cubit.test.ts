import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { HttpFailure, type HttpRequest } from '~/platform/http/client';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { GetUserClientUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import { VelkorAddBankDetailsCubit } from './add_bank_details_cubit';

await CoreL10n.load('en');

it.each([
  ['has saved', '1234', { success: true, error: '' }],
  ['never got', '9', { success: false, error: CoreL10n.current.orderTimeoutTitle }],
])('looks up an account that the cabinet %s when its answer is lost', async (_, beneficiaryAccount, ended) => {
  locator.singleton<object>(CabinApiService, {
    getBanks: async () => ({ list: [] }),
    addBankDetails: () => Promise.reject(new HttpFailure('connectionLost', '', {} as HttpRequest)),
  });
  locator.singleton<object>(GetUserClientUseCase, { execute: async () => ({ requisites: [{ beneficiaryAccount }] }) });
  const cubit = new VelkorAddBankDetailsCubit(1);
  await settle();
  cubit.selectBank({ bankId: 1 } as never);
  cubit.selectCurrency('USD');
  await cubit.addBankDetails(' 1234 ', 'Ani');
  expect(cubit.state).toMatchObject(ended);
  cubit.close();
});
