import { realText } from '~/platform/numbers';
import { commonMessages } from './common_messages';
import type { Messages } from './messages_ru';
import { pluralOf } from './plural';

const plural = pluralOf('hy');

export const messages: Messages = {
  ...commonMessages,
  accepted: 'Հաստատված է',
  accountStatementEmailRequiredLinkPrefix: 'Բացել պրոֆիլը՝ ',
  back: 'Հետ',
  dateRangeSameMonth: (from, to, month) => `${month} ${from}-ից ${to}-ը`,
  minutesFormat: (count) => plural(count, { zero: '0 րոպե', one: '1 րոպե', other: 'րոպե' }),
  nDays: (count) => `${count} օր`,
  nOrderStatusActive: () => 'Ակտիվ',
  others: 'Другие',
  valueMustBeMultipleOfPriceStep: (step) => `Արժեքը պետք է լինի գնի քայլի ${realText(step)}-ի բազմապատիկ`,
  velkorForecastsPortfolioAutoSaved: 'Պորտֆելը ավտոմատ պահպանվել է\n«Կանխատեսումներ» բաժնում',
};
