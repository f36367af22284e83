import { expect, it } from 'vitest';
import { SessionModel, type SessionRequest } from '~/core/src/common/data/models/session/session_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { locator } from '~/platform/locator';
import { CreateOrGetSessionUseCase } from './create_or_get_session_use_case';

function sessionOf(given: { listed: readonly number[]; userId: number | null }): Promise<SessionModel> {
  locator.standIn(MainApiService, {
    getSessions: async () => given.listed.map((sessionId) => new SessionModel({ sessionId })),
    createSession: async (request: SessionRequest) => SessionModel.fromJson({ ...request.toJson(), sessionId: 9 }),
  });
  locator.standIn(CoreSecureStorage, { getUserId: async () => given.userId });
  return new CreateOrGetSessionUseCase().execute();
}

it('takes the first session, and makes one only where there is none', async () => {
  expect((await sessionOf({ listed: [7, 8], userId: null })).sessionId).toBe(7);
  expect(await sessionOf({ listed: [], userId: 1 })).toMatchObject({
    sessionId: 9,
    userId: 1,
    mode: 'Automatic',
    status: 'None',
  });
  await expect(sessionOf({ listed: [], userId: null })).rejects.toThrow('userId is empty');
});
