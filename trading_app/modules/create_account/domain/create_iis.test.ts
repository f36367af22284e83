import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { DisableFeatureModel } from '~/trading_app/core/remote_config/remote_config_models';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import { PrepareUseCase } from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import { iisConfirmation } from './iis_confirmation';
import { CreateIisUseCase } from './use_cases/create_iis_use_case';

const made: unknown[][] = [];
const answers = new Map<string, object>();
const call =
  (name: string) =>
  async (...given: unknown[]) => {
    made.push([name, ...given]);
    return answers.get(name);
  };

let switches: readonly DisableFeatureModel[];

beforeEach(async () => {
  switches = [];
  await CoreL10n.load('en');
  made.length = 0;
  for (const [name, operationId] of Object.entries({ prepare: 1, create: 2, apply: 3 })) {
    answers.set(name, new PrepareModel({ success: true, operationId }));
  }
  answers.set('read', { name: 'IIS' });
  locator.standIn(BrisolApiService, {
    createIis: call('create'),
    createIisOperation: call('apply'),
    executeOperation: call('read'),
    signIisOtpOperation: call('sign'),
  });
  locator.standIn(AppRemoteConfig, {
    get iisAccountDisableList() {
      return switches;
    },
  });
  locator.standIn(CoreAppStorage, { getLocale: async () => 'en' });
  locator.standIn(PrepareUseCase, { execute: call('prepare') });
  const agreement = async () => 'A1';
  locator.standIn(HomeDataSource, { getAgreement: agreement, requireAgreement: agreement });
});

it('applies for an individual investment account step by step', async () => {
  expect(await new CreateIisUseCase().execute()).toEqual({ operationId: 3, operation: { name: 'IIS' } });
  expect(made.slice(1)).toEqual([
    ['create', 'A1', { data: { type: 'iis-3' } }],
    ['read', 2],
    ['apply', 'A1'],
    ['read', 3],
  ]);
  answers.set('create', new PrepareModel({ success: false, errorMessage: 'One is enough', operationId: 2 }));
  made.length = 0;
  await expect(new CreateIisUseCase().execute()).rejects.toThrow('One is enough');
  expect(made.map(([name]) => name)).toEqual(['prepare', 'create']);
  switches = [new DisableFeatureModel({ lang: 'en', disabled: true, message: 'Next year' })];
  await expect(new CreateIisUseCase().execute()).rejects.toThrow('Next year');
  expect(made).toHaveLength(2);
});

it.each([
  [{ success: true }, null],
  [{ validations: [{ message: 'First' }, { isError: true, message: 'Second' }], errorMessage: 'Third' }, 'First'],
  [{ errorMessage: 'Third' }, 'Third'],
  [{}, ''],
])('signs the application, or says why it was refused: %j', async (answer, message) => {
  answers.set('sign', PrepareModel.fromJson(answer));
  const failure = vi.fn();
  await iisConfirmation(3).confirm('12345').catch(failure);
  expect(failure.mock.lastCall?.[0].message ?? null).toBe(message);
  expect(made).toEqual([['sign', 'A1', { code: '12345', operationId: 3 }]]);
});
