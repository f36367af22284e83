import { beforeAll, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { NotificationModel } from '~/core/src/common/data/models/notification/notification_model';
import { groupByDay } from './notification_days';

beforeAll(() => CoreL10n.load('en'));

it('gathers a day where it first comes, and leaves out what has no date', () => {
  const notifications = [
    ['2020-03-02T09:05:00', 'a'],
    ['2020-03-01T23:59:00', 'b'],
    [null, 'c'],
    ['2020-03-02T00:00:00', null],
  ].map(([timestamp, message]) => NotificationModel.fromJson({ timestamp, message }));
  const days = [...groupByDay(notifications)].map(([day, texts]) => [
    day,
    ...texts.map(({ message, timeText }) => `${timeText} ${message}`),
  ]);
  expect(days).toEqual([
    ['2 March 2020', '09:05 a', '00:00 '],
    ['1 March 2020', '23:59 b'],
  ]);
});
