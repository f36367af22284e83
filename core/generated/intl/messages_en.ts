import { realText } from '~/platform/numbers';
import { commonMessages } from './common_messages';
import type { Messages } from './messages_ru';
import { pluralOf } from './plural';

const plural = pluralOf('en');

export const messages: Messages = {
  ...commonMessages,
  accepted: 'Confirmed',
  accountStatementEmailRequiredLinkPrefix: 'Open profile: ',
  back: 'Back',
  dateRangeSameMonth: (from, to, month) => `From ${month} ${from}  to ${month} ${to}`,
  minutesFormat: (count) => plural(count, { zero: '0 minutes', one: '1 minute', other: 'minutes' }),
  nDays: (count) => `${count} ${plural(count, { one: 'day', other: 'days' })}`,
  nOrderStatusActive: () => 'Active',
  others: 'Others',
  valueMustBeMultipleOfPriceStep: (step) => `The value must be a multiple of the price step ${realText(step)}`,
  velkorForecastsPortfolioAutoSaved: 'Portfolio automatically saved\nin the Forecasts section',
};
