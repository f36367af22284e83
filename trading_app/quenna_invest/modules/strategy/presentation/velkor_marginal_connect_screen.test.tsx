// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { button, drawPage, tap } from '~/platform/testing/page';
import { Provide } from '~/platform/use_holder';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { SwitchServiceUseCase } from '~/trading_app/modules/strategy/domain/use_cases/switch_service_use_case';
import { MarginalCubit } from './marginal_cubit';
import { VelkorMarginalConnectScreen } from './velkor_marginal_connect_screen';

it('does not connect margin trading before the client can read what it costs', async () => {
  await CoreL10n.load('en');
  const describing = new HeldOperation<[string], object>();
  locator.standIn(CoreAppStorage, { getTraderEnv: async () => 'prod', getLocale: async () => 'en' });
  locator.standIn(CabinApiService, { getServices: describing.execute });
  locator.standIn(SwitchServiceUseCase, {});
  await drawPage(
    <Provide holders={[new MarginalCubit(new AccountModel())]}>
      <VelkorMarginalConnectScreen />
    </Provide>,
  );
  await act(() => describing.end(0, new Error('offline')));
  await tap('Refresh');
  expect(button('Connect').disabled).toBe(true);
  await act(() => describing.end(1, { list: [{ serviceId: 34, description: '10% a year' }] }));
  expect([document.body.textContent?.includes('10% a year'), button('Connect').disabled]).toEqual([true, false]);
});
