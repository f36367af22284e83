import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { DateTime } from '~/platform/date_time';
import { XDateTimeRange } from './date_time_range_extension';

it.each([
  ['ru', DateTime.local(2024, 12, 28), DateTime.local(2025, 1, 3), '28.12.2024 - 03.01.2025'],
  ['en', DateTime.local(2024, 12, 28), DateTime.local(2025, 1, 3), '12/28/2024 - 1/3/2025'],
  ['ru', DateTime.local(2024, 3, 5), DateTime.local(2024, 3, 20), 'с 5 по 20 марта'],
  ['ru', DateTime.local(2024, 5, 28), DateTime.local(2024, 6, 4), 'от 28 мая до 4 июня'],
])('names in %s the range from %s to %s', async (language, start, end, label) => {
  await CoreL10n.load(language);
  expect(XDateTimeRange.label({ start, end })).toBe(label);
});
