import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { locator } from '~/platform/locator';
import { refusal } from '~/platform/testing/wire';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { Bank, Requisite } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { GetUserClientUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import { VelkorAddBankDetailsCubit } from './add_bank_details_cubit';

await CoreL10n.load('en');

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const saved = { success: true, error: '' };
const lost = { success: false, error: CoreL10n.current.orderTimeoutTitle };

it.each([
  ['has saved', {}, saved],
  ['has saved without blanks', { beneficiaryAccount: '1234' }, saved],
  ['has in another currency', { currencyId: 'AMD' }, lost],
  ['has at another bank', { beneficiaryBank: new Bank({ bankId: 2, name: '', nameOfficial: '' }) }, lost],
  ['has in another name', { beneficiary: 'Anna' }, lost],
  ['has deleted', { isDeleted: true }, lost],
  ['never got', { beneficiaryAccount: '9' }, lost],
])('looks up an account that the cabinet %s when its answer is lost', async (_, given, ended) => {
  const bankAccount = { externalRequisiteId: 1, beneficiary: 'Ani', beneficiaryAccount: '12 34', currencyId: 'USD' };
  const requisite = new Requisite({ ...bankAccount, lastUsed: '', isDeleted: false, ...given });
  locator.standIn(CabinApiService, {
    getBanks: async () => ({ list: [] }),
    addBankDetails: () => Promise.reject(refusal(null, 504)),
  });
  locator.standIn(GetUserClientUseCase, { execute: async () => ({ requisites: [requisite] }) });
  const cubit = new VelkorAddBankDetailsCubit(1);
  await vi.advanceTimersByTimeAsync(0);
  cubit.selectBank({ bankId: 1 } as never);
  cubit.selectCurrency('USD');
  void cubit.addBankDetails(' 12 34 ', 'Ani');
  expect(cubit.state.isAdding).toBe(true);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(cubit.state).toMatchObject(ended);
  cubit.close();
});
