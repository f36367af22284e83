import { StrictMode, useRef, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { CoreL10n } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppValidators } from '~/core/src/common/config/validators/app_validators';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppSearchTextField } from '~/core/src/common/presentation/fields/app_search_text_field';
import { AppTextField, type AppTextFieldProps } from '~/core/src/common/presentation/fields/app_text_field';
import { CloseButtonTextField } from '~/core/src/common/presentation/fields/close_button_text_field';
import { PasswordTextField } from '~/core/src/common/presentation/fields/password_text_field';
import { AppMasks } from '~/core/src/common/presentation/formatters/app_masks';
import { CurrencyInputFormatter } from '~/core/src/common/presentation/formatters/currency_input_formatter';

import { PhoneTextField } from '~/core/src/common/presentation/fields/phone_text_field';
import { CountriesRoute } from '~/core/src/components/countries/countries_route';
import { CountryRepository } from '~/core/src/components/countries/data/repository/country_repository';
import { CountryLocalDataSource } from '~/core/src/components/countries/data/source/countries_source';
import { GetCountriesUseCase } from '~/core/src/components/countries/domain/use_cases/get_countries_use_case';
import { GetCountryUseCase } from '~/core/src/components/countries/domain/use_cases/get_country_use_case';
import { SaveCountryUseCase } from '~/core/src/components/countries/domain/use_cases/save_country_use_case';
import { CountriesCubit } from '~/core/src/components/countries/presentation/cubit/countries_cubit';
import { locator, sl } from '~/platform/locator';
import { route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';

import { CalendarBottomSheet } from '~/core/src/common/presentation/calendar/calendar_bottom_sheet';
import { CalendarDateBottomSheet } from '~/core/src/common/presentation/calendar/calendar_date_bottom_sheet';
import { CalendarMonthBottomSheet } from '~/core/src/common/presentation/calendar/calendar_month_bottom_sheet';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { DateTime } from '~/platform/date_time';

const query = new URLSearchParams(location.search);
await CoreL10n.load(query.get('l') ?? 'ru');

function Held({ as: Field = AppTextField, start = '', ...props }: any) {
  const [value, setValue] = useState(start);
  return <Field {...props} value={value} onChanged={setValue} />;
}

function Fields() {
  const form = useRef<HTMLFormElement>(null);
  return (
    <form ref={form} style={{ display: 'grid', gap: 12, padding: 20, alignContent: 'start', height: '100%', overflow: 'auto' }}>
      <AppSearchTextField hintText="Страна или код" onChanged={() => {}} prefixIcon={<Picture path="assets/icons/search.svg" height="20px" />} />
      <Held id="plain" hintText="Имя" />
      <Held id="amount" hintText="Введите сумму" as={AppTextField.withClearAll} inputMode="decimal" inputFormatters={[new CurrencyInputFormatter({ currency: 'RUB' })]} />
      <Held id="tel" hintText="Телефон" as={CloseButtonTextField} inputMode="tel" inputFormatters={[AppMasks.phoneFormatter]} />
      <Held id="email" hintText="E-mail" as={CloseButtonTextField} inputMode="email" validator={AppValidators.emailRuValidator} autovalidateMode="onUserInteraction" />
      <Held id="password" hintText="Пароль" as={PasswordTextField} validator={AppValidators.passwordValidator} />
      <Held hintText="Серия и номер документа (без пробелов)" errorText="Укажите серию и номер документа без пробелов, как в паспорте гражданина Российской Федерации" />
      <Held hintText="Выберите банк" readOnly onTap={() => alert('tap')} suffixIcon={<Picture path="assets/icons/keyboard_arrow_down.svg" height="20px" />} />
      <Held hintText="Телефон" enabled={false} start="+7 (912) 345-67-89" as={AppTextField.withClearAll} />
      <Held id="grow" hintText="Ответ" maxLines={null} />
      <Held hintText="Подробный ответ" maxLines={4} prefixIcon={<Picture path="assets/icons/search.svg" height="20px" />} />
      <AppButton id="check" text="Проверить" onPressed={() => form.current?.checkValidity()} />
    </form>
  );
}

locator.lazySingleton(CountryRepository, () => new CountryRepository(new CountryLocalDataSource()));
locator.factory(CountriesCubit, () => { const r = sl(CountryRepository); return new CountriesCubit(new GetCountriesUseCase(r), new SaveCountryUseCase(r), new GetCountryUseCase(r)); });

function Phone() {
  const [said, say] = useState('');
  return <div style={{ padding: 20 }}><PhoneTextField id="tel" onPhoneResolved={(t, c) => say(`${t} ${c?.code}`)} onPhoneReset={() => say('reset')} /><p id="said">{said}</p></div>;
}
const PhoneRoute = route('PhoneRoute', async () => Phone);
const router = new StackRouter([{ page: PhoneRoute.page }, { page: CountriesRoute.page }]);
function Phones() { return <RouterView router={router} />; }
if (query.get('p') === 'phone') await router.replaceAll([PhoneRoute()]);

const day = DateTime.now();
const sheets: Record<string, (close: any) => React.ReactNode> = {
  range: (close) => <CalendarBottomSheet onApply={close} />,
  day: (close) => <CalendarDateBottomSheet minDate={day.plusDays(-40)} maxDate={day} selectedDate={day.plusDays(-3)} availableDates={[1, 3, 4, 5, 8, 9, 10, 30].map((n) => day.plusDays(-n))} onApply={close} />,
  month: (close) => <CalendarMonthBottomSheet months={Array.from({ length: 20 }, (_, i) => DateTime.local(2024, 6 + i, 1))} selectedDate={DateTime.local(2025, 3, 9)} onApply={close} />,
};
function Sheets() {
  const [said, say] = useState('');
  return <div style={{ padding: 20 }}>{Object.entries(sheets).map(([name, draw]) => <AppButton key={name} id={name} text={name} onPressed={async () => {
    const result: any = await showCustomBottomSheet<any>(draw, { constraints: { minHeight: '70%', maxHeight: '70%' } });
    say(`${name}: ${result?.start ? `${result.start} – ${result.end}` : result}`);
  }} />)}<p id="said">{said}</p></div>;
}
const SheetsRoute = route('SheetsRoute', async () => Sheets);
const sheetRouter = new StackRouter([{ page: SheetsRoute.page }]);
function SheetPages() { return <RouterView router={sheetRouter} />; }
if (query.get('p') === 'sheets') await sheetRouter.replaceAll([SheetsRoute()]);

const pages: Record<string, () => React.ReactNode> = { fields: Fields, phone: Phones, sheets: SheetPages };
const Page = pages[query.get('p') ?? 'fields'] as () => React.ReactNode;
createRoot(document.getElementById('app') as HTMLElement).render(<StrictMode><Page /></StrictMode>);
