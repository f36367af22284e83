import { expect, it } from 'vitest';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { withNewMargin } from '~/trading_app/modules/strategy/domain/margin_trading';
import { SwitchServiceUseCase } from '~/trading_app/modules/strategy/domain/use_cases/switch_service_use_case';
import { MarginalCubit } from './marginal_cubit';

it('describes margin trading, and begins to switch it on once however often that is tapped', async () => {
  const switching = new HeldOperation<[AccountModel, number, object], object>();
  const services = [{ serviceId: 74 }, { serviceId: 34, description: '<small>10%</small> a year' }];
  locator.standIn(CoreAppStorage, { getTraderEnv: async () => 'prod', getLocale: async () => null });
  locator.standIn(CabinApiService, { getServices: async () => ({ list: services }) });
  locator.standIn(SwitchServiceUseCase, switching);
  const account = new AccountModel({ agreementId: 5, account: 'V1' });
  const cubit = new MarginalCubit(account);
  await settle();
  expect(cubit.state.serviceDescription).toBe('10% a year');

  const asked = [cubit.connect(), cubit.connect()];
  await settle();
  expect(switching.given).toMatchObject([[account, 34, { isOn: true }]]);
  await switching.end(0, { docs: [] });
  expect(await Promise.all(asked)).toEqual([{ docs: [] }, undefined]);
  cubit.finish();
  expect([...withNewMargin]).toEqual([5]);
});
