import { expect, it } from 'vitest';
import { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { HomeDataSource } from './home_data_source';

it.each([
  [{ agreements: '111 222' }, ['222 Active', '111 Active'], '111'],
  [{ agreements: '111 222' }, ['222 Active', '111 Closed', '111 Active'], '222'],
  [{ agreements: '111' }, ['111 active', '333 Active'], null],
  [{}, ['111 Active'], null],
  [null, ['111 Active'], null],
])('finds the active agreement of the token %j among %j', async (claims, listed, expected) => {
  const token = claims && `header.${btoa(JSON.stringify(claims)).replaceAll('=', '')}.signature`;
  const agreements = listed.map((line) => {
    const [agreement, status] = line.split(' ') as [string, string];
    return new AgreementModel({ agreement, status });
  });
  const source = new HomeDataSource(
    { getJwtToken: async () => token } as SecureStorage,
    { getUserAgreements: async () => agreements } as unknown as MainApiService,
  );
  expect(await source.getAgreement()).toBe(expected);
});
