import { expect, it } from 'vitest';
import { WsUserRiskChangedModel } from './ws_user_risk_changed_model';

it('reads whose risk profile has changed, and never prints their push token', () => {
  const json = {
    channel: 'UserRiskChanged',
    user: { riskProfileId: 3.0, riskScore: { total: 12 }, passedTests: [1, 2.5], pushToken: 'fcm-secret' },
  };
  const message = WsUserRiskChangedModel.fromJson(json);
  expect(message.user).toMatchObject({ riskProfileId: 3, riskScore: { total: 12 }, passedTests: [1, 2.5] });
  expect(String(message)).toContain('pushToken: ***');
  expect(String(message)).not.toContain('fcm-secret');
  expect(message.toJson()).toMatchObject(json);
  expect(WsUserRiskChangedModel.fromJson({ user: null }).user).toBeNull();
  expect(() => WsUserRiskChangedModel.fromJson({ user: { riskUpdateDate: 'soon' } })).toThrow('riskUpdateDate');
});
