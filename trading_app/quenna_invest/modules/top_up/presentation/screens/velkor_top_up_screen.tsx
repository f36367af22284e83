import { CoreL10n, useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { CurrencyInputFormatter } from '~/core/src/common/presentation/formatters/currency_input_formatter';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { bringIntoSight } from '~/core/src/common/presentation/layout/bring_into_sight';
import { MultiLinkedText } from '~/core/src/common/presentation/layout/multi_linked_text';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { formatDecimal } from '~/platform/formats';
import { openOutside } from '~/platform/open_outside';
import { useRouter } from '~/platform/router/router_view';
import { useProvided, useReaction, useStateOf } from '~/platform/use_holder';
import { FormSection } from '~/trading_app/core/widgets/form_section';
import { CardSlider } from '~/trading_app/modules/home/presentation/home/widgets/card_slider';
import { VelkorTopUpRequisitesRoute } from '~/trading_app/navigation/routes';
import { MoneyForm } from '~/trading_app/quenna_invest/modules/money/money_form';
import { WithdrawalAmountWidget } from '~/trading_app/quenna_invest/modules/money/withdrawal_amount_widget';
import type { ResultData } from '~/trading_app/quenna_invest/modules/top_up/data/tamblo_response/tamblo_response';
import { VelkorTopUpCubit } from '~/trading_app/quenna_invest/modules/top_up/presentation/cubit/velkor_top_up_cubit';
import type { VelkorPaymentsType } from '~/trading_app/quenna_invest/modules/top_up/presentation/cubit/velkor_top_up_state';
import { CardPaymentPage } from './card_payment_page';
import { cardCommission, walletCommission } from './commission_texts';
import { PaymentMethods } from './payment_methods';
import styles from './velkor_top_up_screen.module.css';

/** The form, and then the page for paying by card or in the wallet. */
export function VelkorTopUpScreen() {
  const cubit = useProvided(VelkorTopUpCubit);
  const { link, tamblo, selectedAccount } = useStateOf(cubit);
  useReaction(cubit, ({ error }) => error, showOverlayError);
  if (link !== null) return <CardPaymentPage link={link} accountId={selectedAccount.accountId} />;
  return tamblo === null ? <TopUpForm /> : <WalletPayment payment={tamblo} />;
}

function TopUpForm() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useProvided(VelkorTopUpCubit);
  const state = useStateOf(cubit);
  const { accounts, selectedAccount, type, ownCommissions: commissions, estimatedAmountUsd } = state;
  const operations: Readonly<Record<VelkorPaymentsType, () => unknown>> = {
    requisites: () => router.push(VelkorTopUpRequisitesRoute()),
    card: () => cubit.topUp(),
    tamblo: () => cubit.topUpTamblo(),
    marvex: () => cubit.openMarvex(),
  };
  return (
    <MoneyForm
      cubit={cubit}
      title={messages.topUpAccount}
      action={messages.toRefill}
      onAction={operations[type]}
      underAction={type === 'marvex' && <OpeningNote text={messages.marvexAppWillOpen} />}
    >
      <FormSection title={messages.account}>
        <div data-wide>
          <CardSlider
            accounts={accounts}
            initialAccount={selectedAccount}
            onIndexChanged={(index) => cubit.changeAccount(index)}
          />
        </div>
      </FormSection>
      <FormSection title={messages.selectTopUpMethod}>
        <PaymentMethods
          selected={type}
          cardCommission={commissions === null ? undefined : cardCommission(commissions.card)}
          walletCommission={commissions === null ? undefined : walletCommission(commissions.tariff)}
          onSelected={(chosen) => cubit.changeType(chosen)}
        />
      </FormSection>
      {state.hasAmount && (
        // On a small phone the field would open below the button, and the client would see only that it is disabled.
        <div key={type} ref={bringIntoSight} className={styles.amount}>
          <WithdrawalAmountWidget
            amount={state.amount}
            currency="AMD"
            maxDecimals={state.maxDecimals}
            onChanged={(amount) => cubit.setAmount(amount)}
          >
            {estimatedAmountUsd !== null && <EstimatedUsdRow amount={estimatedAmountUsd} />}
          </WithdrawalAmountWidget>
        </div>
      )}
      <FormSection>
        <TopUpInfoSection type={type} />
        {type === 'card' && (
          <AppCheckboxButton
            value={state.isConversionConsentChecked}
            onChanged={() => cubit.toggleConversionConsent()}
            label={messages.topUpConsentConversion}
            style={{ alignItems: 'start' }}
          />
        )}
        <AppCheckboxButton
          value={state.isNoResponsibilityConsentChecked}
          onChanged={() => cubit.toggleNoResponsibilityConsent()}
          label={messages.topUpConsentNoResponsibility}
          style={{ alignItems: 'start' }}
        />
      </FormSection>
    </MoneyForm>
  );
}

function OpeningNote({ text }: { text: string }) {
  return (
    <p className={styles.opening}>
      <Picture path="assets/icons/open_in_new.svg" color="var(--text-tertiary)" width="16px" height="16px" />
      {text}
    </p>
  );
}

function EstimatedUsdRow({ amount }: { amount: number }) {
  const messages = useMessages();
  const written = formatDecimal(amount.toFixed(2), CoreL10n.locale === 'ru' ? 'ru' : 'en');
  return (
    <div className={styles.estimate}>
      {messages.topUpEstimatedAmountInUsd(written)}
      <AppIconButton
        icon="assets/icons/info_circle.svg"
        label={messages.topUpEstimatedAmountTitle}
        color="var(--text-tertiary)"
        size="16px"
        onPressed={() =>
          void showInfoSheet({ title: messages.topUpEstimatedAmountTitle, body: messages.topUpEstimatedAmountMessage })
        }
      />
    </div>
  );
}

function TopUpInfoSection({ type }: { type: VelkorPaymentsType }) {
  const messages = useMessages();
  const texts = {
    requisites: messages.topUpRequisitesInfoMessage,
    card: messages.topUpCardInfoMessage,
    tamblo: null,
    marvex: messages.topUpMarvexInfoMessage,
  };
  const text = texts[type];
  return (
    <AppCard padding="calc(16 * var(--w))" borderRadius={16}>
      <div className={styles.info}>
        {(type === 'card' || type === 'tamblo') && <strong>{messages.topUpCardInfoTitle}</strong>}
        {text && <MultiLinkedText text={text} onLinkTap={(address) => void openOutside(address)} />}
      </div>
    </AppCard>
  );
}

/** Shown while the client pays in the wallet's app, or with another phone by the QR code. */
function WalletPayment({ payment: { edpQr, edpAmount } }: { payment: ResultData }) {
  const { topUpAccount } = useMessages();
  return (
    <AppScaffold appBar={<DefaultAppBar title={topUpAccount} />} isDocked={false}>
      <div className={styles.wallet}>
        {edpQr && <img className={styles.code} src={`data:image/png;base64,${edpQr.split(',').at(-1)}`} alt="" />}
        {edpAmount !== null && <h2>{new CurrencyInputFormatter({ currency: 'AMD' }).formatValue(edpAmount)}</h2>}
        <p>TAMBLO</p>
      </div>
    </AppScaffold>
  );
}
