import { realText } from '~/platform/numbers';
import { commonMessages } from './common_messages';
import { pluralOf } from './plural';

const plural = pluralOf('ru');

export const messages = {
  ...commonMessages,
  accepted: 'Подтверждена',
  accountStatementEmailRequiredLinkPrefix: 'Перейти в профиль: ',
  back: 'Назад',
  dateRangeSameMonth: (from: string, to: string, month: string) => `с ${from} по ${to} ${month}`,
  minutesFormat: (count: number) =>
    plural(count, { zero: '0 минут', one: '1 минута', few: 'минуты', many: 'минут', other: 'минут' }),
  nDays: (count: number) => `${count} ${plural(count, { one: 'день', few: 'дня', many: 'дней', other: 'дней' })}`,
  nOrderStatusActive: (count: number) => plural(count, { one: 'Активная', other: 'Активные' }),
  others: 'Другие',
  valueMustBeMultipleOfPriceStep: (step: number) => `Значение должно быть кратно шагу цены ${realText(step)}`,
  velkorForecastsPortfolioAutoSaved: 'Портфель автоматически сохранен\nв разделе «Прогнозы»',
};

export type Messages = typeof messages;
