import { StrictMode, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { CoreL10n } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { BlurAppBar } from '~/core/src/common/presentation/app_bars/blur_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppRadioButton } from '~/core/src/common/presentation/buttons/app_radio_button';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { AppTileButton } from '~/core/src/common/presentation/buttons/app_tile_button';
import { ClipboardButton } from '~/core/src/common/presentation/buttons/clipboard_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppProgessBar } from '~/core/src/common/presentation/layout/app_progess_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppStepperIndicator } from '~/core/src/common/presentation/layout/app_stepper_indicator';
import { AppTag } from '~/core/src/common/presentation/layout/app_tag';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { MultiLinkedText } from '~/core/src/common/presentation/layout/multi_linked_text';
import { RowTile } from '~/core/src/common/presentation/layout/row_tile';
import { SectionHeaderWithButton } from '~/core/src/common/presentation/layout/section_header_with_button';
import { SmallDotContainer } from '~/core/src/common/presentation/layout/small_dot_container';
import { ConnectionLoadingAnimation } from '~/core/src/common/presentation/loaders/connection_loading_animation';
import { InfiniteScrollView } from '~/core/src/common/presentation/loaders/infinite_scroll_view';
import { showInfoSnackBar, showOverlayError, showOverlayInfo, showOverlaySuccess } from '~/core/src/common/presentation/overlays/notices';
import { NoticesView } from '~/core/src/common/presentation/overlays/notices_view';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { showCustomDialog } from '~/core/src/common/presentation/sheets/custom_dialog';
import { showHtmlDialog } from '~/core/src/common/presentation/sheets/html_dialog';
import { followKeyboard } from '~/platform/keyboard';
import { connectBackButton } from '~/platform/router/back_button';
import { route } from '~/platform/router/route';
import { RouterView, useRouter } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';

import { CalendarBottomSheet } from '~/core/src/common/presentation/calendar/calendar_bottom_sheet';
import { DateTime } from '~/platform/date_time';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
const pad = { display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: 12, padding: '12px calc(20 * var(--w))' };
const long = 'Перейти к подписанию документов и подтверждению операции кодом';

function Buttons() {
  const [loading, setLoading] = useState(false);
  const [chip, setChip] = useState(0);
  const [ticked, setTicked] = useState(true);
  const [star, setStar] = useState(false);
  return (
    <AppScaffold
      appBar={<DefaultAppBar title="Кнопки" actions={<AppIconButton icon={star ? 'assets/icons/star_fill.svg' : 'assets/icons/star_outlined.svg'} label="Избранное" onPressed={() => setStar(!star)} />} />}
      bottomButton={<AppButton id="pay" text="Купить" isLoading={loading} onPressed={() => { setLoading(true); setTimeout(() => setLoading(false), 2000); }} />}
    >
      <div style={pad}>
        <AppButton text="Disabled" />
        <AppButton text={long} look="light" onPressed={() => {}} leading={<Picture path="assets/icons/download.svg" color="currentColor" width="20px" height="20px" />} />
        <AppButton text="Тональная" look="tonal" onPressed={() => {}} />
        <AppButton text="Отключить" look="destructive" onPressed={() => {}} />
        <AppButton text="Готово" look="success" onPressed={() => {}} />
        <AppButton text="СМС не пришло" look="ghostAccent" onPressed={() => {}} />
        <AppTextButton text="Забыли пароль?" onPressed={() => {}} />
        <div style={{ display: 'flex', gap: 8, overflowX: 'auto' }}>
          {['Все', 'Покупка', 'Продажа', 'Облигации', 'Высокий доход'].map((text, i) => <AppChipButton key={text} text={text} isSelected={chip === i} onPressed={() => setChip(i)} />)}
        </div>
        <div style={{ display: 'grid', gridTemplateColumns: 'repeat(3, minmax(0, 1fr))', gap: 4 }}>
          <AppTileButton icon="assets/icons/add_circle.svg" label="Пополнить" onPressed={() => {}} />
          <AppTileButton icon="assets/icons/currency.svg" label="Конвертация" onPressed={() => {}} />
          <AppTileButton icon="assets/icons/requisites.svg" label="Реквизиты" onPressed={() => {}} />
        </div>
        <AppLineButton.leadedAndArrowed leading={<Picture path="assets/icons/stock.svg" width="100%" height="100%" />} title="Инвестиционный профиль" subtitles={<span style={{ font: 'var(--caption)', color: 'var(--text-tertiary)' }}>Умеренный</span>} onPressed={() => {}} />
        <AppLineButton.arrowed title="Շուկայի մանիպուլյացիայի վերաբերյալ ծանուցում և սահմանափակումներ" onPressed={() => {}} />
        <AppLineButton title="Брокерский счёт" icon={<AppRadioButton isSelected={ticked} />} isSelected={ticked} onPressed={() => setTicked(!ticked)} />
        <AppCheckboxButton value={ticked} onChanged={setTicked} style={{ alignItems: 'start' }} label="Я ознакомлен с условиями и подтверждаю согласие на обработку персональных данных" />
        <div style={{ display: 'flex', justifyContent: 'space-between' }}>
          <span>40817810099910004312</span>
          <ClipboardButton onCopy={() => {}} />
        </div>
      </div>
    </AppScaffold>
  );
}

function Layouts() {
  return (
    <AppScaffold.twoButton appBar={<DefaultAppBar title="Подтверждение открытия брокерского счёта" />} buttons={<><AppButton text="Подписать" onPressed={() => {}} /><AppButton look="tonal" text="Отклонить" onPressed={() => {}} /></>}>
      <div style={pad}>
        <AppStepperIndicator count={4} current={1} />
        <AppProgessBar progress={40} />
        <SectionHeaderWithButton title="Стратегии" subtitle="Готовые решения от управляющих" onPressed={() => {}} />
        <AppCard>
          <DividerColumn>
            <RowTile.text label="Сумма" value="120 000,00 ₽" />
            <RowTile.text label="Комиссия за перевод денежных средств" value={null} />
            {null}
            <RowTile start={<AppTag text="Высокий доход" />} end={<span><SmallDotContainer color="var(--success-on-container)" size="8px" /> активен</span>} />
          </DividerColumn>
        </AppCard>
        <MultiLinkedText text="Курс на [странице курсов](https://example.com/rates), тарифы: https://example.com/tariffs" onLinkTap={(a) => showOverlayInfo(a)} />
        <ConnectionLoadingAnimation isSuccess={false} onSuccess={() => {}} onTimeout={() => {}} />
      </div>
    </AppScaffold.twoButton>
  );
}

const html = '<h2>Оферта</h2><p onclick="alert(1)">О присоединении к <a href="https://example.com">Соглашению</a> об использовании <b>электронной</b> подписи.</p><img src=x onerror=alert(1)><script>alert(1)</script><ul><li>Первое</li><li>Второе, и <a href="javascript:alert(1)">плохая ссылка</a></li></ul>' + '<p>Целью сотрудничества с Организацией является получение услуг, связанных с предоставлением доступа на финансовые рынки.</p>'.repeat(14);

function Choice({ close, rows }: { close: (choice: string) => void; rows: number }) {
  return (
    <div style={{ padding: '0 calc(20 * var(--w))' }}>
      <h2 style={{ font: 'var(--h2)', marginBottom: 12 }}>Выберите валюту</h2>
      <AppCard><DividerColumn>
        {Array.from({ length: rows }, (_, i) => <AppLineButton key={i} id={`row${i}`} title={`Валюта ${i + 1}`} backgroundColor="transparent" icon={<AppRadioButton isSelected={i === 1} />} onPressed={() => close(`валюта ${i + 1}`)} />)}
      </DividerColumn></AppCard>
    </div>
  );
}

function Sheets() {
  const router = useRouter();
  const choose = (rows: number, constraints?: object) => async () => {
    const choice = await showCustomBottomSheet<string>((close) => <Choice close={close} rows={rows} />, constraints && { constraints });
    showOverlaySuccess(choice ?? 'ничего');
  };
  return (
    <AppScaffold appBar={<DefaultAppBar title="Листы" />} isDocked={false}>
      <div style={pad}>
        <AppButton id="short" text="По содержимому" onPressed={choose(3, {})} />
        <AppButton id="usual" text="Обычный" onPressed={choose(2)} />
        <AppButton id="long" text="Длинный" onPressed={choose(20)} />
        <AppButton id="field" text="С полем" onPressed={() => void showCustomBottomSheet((close) => <div style={pad}><input id="input" style={{ height: 44 }} /><AppButton text="Закрыть" onPressed={() => close()} /></div>, { constraints: {} })} />
        <AppButton id="calendar" text="Календарь" onPressed={() => void showCustomBottomSheet((close) => <CalendarBottomSheet maxDate={DateTime.now()} {...({ onChosen: close, close, onApplied: close } as object)} />, { constraints: { minHeight: '70%', maxHeight: '70%' } })} />
        <AppButton id="nested" text="Лист на листе" onPressed={() => void showCustomBottomSheet(() => <div style={pad}><AppButton id="inner" text="Ещё" onPressed={choose(3, {})} /><AppButton id="push" text="Страница" onPressed={() => void router.push(ButtonsRoute())} /></div>)} />
        <AppButton id="dialog" text="Диалог" onPressed={() => void showCustomDialog((close) => <div style={{ display: 'grid', gap: 12, textAlign: 'center' }}><h2 style={{ font: 'var(--h3)' }}>Внимание!</h2><p>Код будет сброшен. Вам придётся войти в приложение заново.</p><AppButton text="Отмена" onPressed={() => close()} /><AppButton text="Подтвердить" look="ghostAccent" onPressed={() => close()} /></div>)} />
        <AppButton id="modal" text="Неотменяемый" onPressed={() => void showCustomDialog((close) => <AppButton id="ok" text="Понятно" onPressed={() => close()} />, { isDismissible: false, showIcon: false })} />
        <AppButton id="html" text="Документ" onPressed={() => void showHtmlDialog(html, { title: 'Соглашение об использовании электронной подписи' })} />
        <AppButton id="error" look="destructive" text="Ошибка" onPressed={() => showOverlayError('не удалось выполнить операцию: на счёте недостаточно средств, пополните его и попробуйте снова')} />
        <AppButton id="done" look="success" text="Успех" onPressed={() => showOverlaySuccess('реквизиты скопированы')} />
        <AppButton id="info" look="tonal" text="Сообщение" onPressed={() => showOverlayInfo('Реквизиты скопированы', { icon: <Picture path="assets/icons/check.svg" width="20px" height="20px" /> })} />
        <AppButton id="snack" look="tonal" text="Снэк" onPressed={() => showInfoSnackBar('Рекомендация исполнена')} />
      </div>
    </AppScaffold>
  );
}

function List() {
  const [count, setCount] = useState(20);
  return (
    <AppScaffold appBar={<BlurAppBar title="Портфель" actions={<AppIconButton icon="assets/icons/more_vert.svg" label="Ещё" onPressed={() => {}} />} />} extendBodyBehindAppBar bottomContent={<AppButton text="Исполнить все" onPressed={() => {}} />}>
      <InfiniteScrollView hasMore={count < 80} onLoadMore={() => setCount(count + 20)}>
        <div style={{ paddingTop: 'var(--safe-top)' }} />
        {Array.from({ length: count }, (_, i) => <RowTile.text key={i} label={`Строка ${i}`} value="1" />)}
      </InfiniteScrollView>
    </AppScaffold>
  );
}

const ButtonsRoute = route('ButtonsRoute', async () => Buttons);
const pages = { buttons: ButtonsRoute, layouts: route('LayoutsRoute', async () => Layouts), sheets: route('SheetsRoute', async () => Sheets), list: route('ListRoute', async () => List) };
await CoreL10n.load(new URLSearchParams(location.search).get('l') ?? 'ru');
const router = new StackRouter(Object.values(pages).map(({ page }) => ({ page })));
await router.replaceAll([pages.buttons(), pages[(location.hash.slice(1) || 'buttons') as keyof typeof pages]()]);
connectBackButton(router);
followKeyboard();
Object.assign(window, { router });
createRoot(document.getElementById('app') as HTMLElement).render(<StrictMode><RouterView router={router} /><NoticesView /></StrictMode>);
