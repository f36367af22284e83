import { beforeAll, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { DateTime } from '~/platform/date_time';
import { XDateTimeRange } from './date_time_range_extension';

beforeAll(() => CoreL10n.load('ru'));

it.each([
  [DateTime.local(2024, 12, 28), DateTime.local(2025, 1, 3), '28.12.2024 - 03.01.2025'],
  [DateTime.local(2024, 3, 5), DateTime.local(2024, 3, 20), 'с 5 по 20 марта'],
  [DateTime.local(2024, 5, 28), DateTime.local(2024, 6, 4), 'от 28 мая до 4 июня'],
])('names the range from %s to %s', (start, end, label) => {
  expect(XDateTimeRange.label({ start, end })).toBe(label);
});
