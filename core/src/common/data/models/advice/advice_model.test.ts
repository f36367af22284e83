import { beforeAll, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AdviceModel } from './advice_model';
import { AdviceFilterEnum, XAdviceFilter, XAdviceStatusEnum } from './advice_status';

beforeAll(() => CoreL10n.load('ru'));

it.each([
  [undefined, null, 'Не определен'],
  ['Active', 'active', 'Активная'],
  ['Accepted', 'active', 'Подтверждена'],
  ['PendingCancel', 'cancelled', 'Отменяется'],
  ['Filled', 'done', 'Исполнена'],
  ['Pending', 'newest', 'Ожидает'],
  ['Expired', 'expired', 'Истекла'],
  ['Awaiting', null, 'Ожидание'],
])('puts an advice of the status %s into the group %s', (wire, filter, name) => {
  const advice = AdviceModel.fromJson({ status: wire, isActive: true });
  expect(advice.getFilter).toBe(filter);
  expect(XAdviceStatusEnum.isActive(advice.status)).toBe(filter === 'active');
  expect(XAdviceStatusEnum.localizedName(advice.status)).toBe(name);
  expect(advice.toJson()).toMatchObject({ status: wire ?? 'Unknown', animationType: 'none' });
});

it('names the groups in the plural', () => {
  expect(AdviceFilterEnum.values.map(XAdviceFilter.localizedName)).toEqual([
    'Новые',
    'Активные',
    'Исполненные',
    'Истекшие',
    'Отклоненные',
  ]);
});
