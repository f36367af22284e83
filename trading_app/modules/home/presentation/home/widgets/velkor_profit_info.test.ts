import { beforeAll, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel, type AccountStatus } from '~/core/src/common/data/models/account/account_model';
import { isLoss, lockReason, profitText } from './velkor_profit_info';

beforeAll(() => CoreL10n.load('en'));

it.each<[change: number | null, percent: number | null, text: string, isLoss: boolean]>([
  [1234.5, 1.5, '+1·234,5 ₽ • 1.5%', false],
  [-12.5, 0.8, '-12,5 ₽ • 0.8%', true],
  [0, -0, '0 ₽ • 0%', true],
  [0, 0, '0 ₽ • 0%', false],
  [3, null, '+3 ₽ • ', false],
  [null, 2, '2%', false],
  [null, null, '', false],
])('writes a change of %s and %s percent', (change, changePercent, text, loses) => {
  const account = new AccountModel({ change, changePercent, currency: 'RUB' });
  expect(profitText(account, 'en').replaceAll('\u00a0', '·')).toBe(text);
  expect(isLoss(account)).toBe(loses);
});

it.each<[AccountStatus, string | null, string]>([
  ['pending', 'otc', 'Unavailable for trading'],
  ['pending', 'MOEX', 'Processing on the exchange'],
  ['pending', null, 'Processing on the exchange'],
  ['blocked', 'OTC', 'Blocked'],
  ['closed', 'OTC', 'Closed'],
])('explains an account that is %s at %s', (status, marketName, reason) => {
  expect(lockReason(new AccountModel({ status, marketName }), CoreL10n.current)).toBe(reason);
});
