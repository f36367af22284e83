import { CoreL10n, useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { CurrencyInputFormatter } from '~/core/src/common/presentation/formatters/currency_input_formatter';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { EmptyNote } from '~/core/src/common/presentation/layout/empty_note';
import { MultiLinkedText } from '~/core/src/common/presentation/layout/multi_linked_text';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { XNum } from '~/core/src/extensions/num_extension';
import { sl } from '~/platform/locator';
import { cutTo } from '~/platform/numbers';
import { openOutside } from '~/platform/open_outside';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { CurrencyFlag } from '~/trading_app/core/widgets/currency_flag';
import { FormSection } from '~/trading_app/core/widgets/form_section';
import { WarningBanner } from '~/trading_app/core/widgets/warning_banner';
import { CardSlider } from '~/trading_app/modules/home/presentation/home/widgets/card_slider';
import { ConversionOtpRoute } from '~/trading_app/navigation/routes';
import {
  ConversionCubit,
  type ConversionWish,
} from '~/trading_app/quenna_invest/modules/convert/presentation/cubit/conversion_cubit';
import type { ConversionState } from '~/trading_app/quenna_invest/modules/convert/presentation/cubit/conversion_state';
import { accountsWith } from '~/trading_app/quenna_invest/modules/money/accounts_with';
import { GoBack } from '~/trading_app/quenna_invest/modules/money/go_back';
import { MoneyForm } from '~/trading_app/quenna_invest/modules/money/money_form';
import { WithdrawalAmountWidget } from '~/trading_app/quenna_invest/modules/money/withdrawal_amount_widget';
import type { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import styles from './conversion_screen.module.css';
import { chooseCurrencyToBuy } from './conversion_to_currency_bottom_sheet';
import { CurrencyRow } from './currency_row';

interface ConversionScreenProps {
  accounts?: readonly AccountModel[];
  selectedAccount?: AccountModel;
  initialAmount?: number;
  initialFromCurrencySymbol?: string;
  initialToCurrencySymbol?: string;
}

export function ConversionScreen({
  accounts = [],
  selectedAccount = accounts[0],
  initialAmount,
  initialFromCurrencySymbol,
  initialToCurrencySymbol = 'USD',
}: ConversionScreenProps) {
  if (selectedAccount === undefined) return <GoBack />;
  const wish = {
    accounts: accountsWith(selectedAccount, accounts),
    selectedAccount,
    amount: initialAmount || null,
    fromCode: initialFromCurrencySymbol ?? null,
    toCode: initialToCurrencySymbol,
  };
  return <ConversionForm wish={wish} />;
}

function written(amount: number, { code, isUsd, isAmd }: CurrencyAsset): string {
  return XNum.moneyFormat(cutTo(amount, 2), { currency: code, keepDecimals: !isUsd, ...(isAmd && { symbol: '֏' }) });
}

function ConversionForm({ wish }: { wish: ConversionWish }) {
  const messages = useMessages();
  const cubit = useHolder(() => new ConversionCubit(wish));
  const state = useStateOf(cubit);
  const { accounts, selectedAccount, fromCurrency, toCurrency } = state;

  useReaction(cubit, ({ error }) => error, showOverlayError);
  async function chooseWhatToBuy() {
    const chosen = await chooseCurrencyToBuy(state.toCurrencies, toCurrency);
    if (chosen) cubit.selectToCurrency(chosen);
  }

  return (
    <MoneyForm
      cubit={cubit}
      title={messages.conversion}
      action={messages.confirm}
      onAction={() => cubit.run()}
      codeRoute={ConversionOtpRoute}
      successText={messages.conversionRequestCreated}
      account={selectedAccount}
    >
      <FormSection title={messages.account}>
        <div data-wide>
          <CardSlider
            accounts={accounts}
            initialAccount={selectedAccount}
            onIndexChanged={(index) => cubit.onChangeAccount(index)}
          />
        </div>
        {selectedAccount.currency === 'USD' && <WarningBanner text={messages.toTradeSecurities} />}
      </FormSection>
      {state.heldCurrencies.length === 0 ? (
        !state.isReloading && <EmptyNote text={messages.insufficientFunds} />
      ) : (
        <FormSection title={messages.iHave}>
          <AppCard borderRadius={16}>
            <DividerColumn>
              {state.heldCurrencies.map((currency) => (
                <CurrencyRow
                  key={currency.code}
                  code={currency.code}
                  amount={written(state.availableAmount(currency), currency)}
                  isSelected={currency.symbol === fromCurrency?.symbol}
                  onPressed={() => cubit.selectFromCurrency(currency)}
                />
              ))}
            </DividerColumn>
          </AppCard>
        </FormSection>
      )}
      {toCurrency !== null && (
        <>
          <FormSection title={messages.iWantToBuy}>
            <AppLineButton
              padding="calc(16 * var(--h))"
              leading={<CurrencyFlag currency={toCurrency.code} />}
              title={toCurrency.code}
              icon={
                <Picture
                  path="assets/icons/keyboard_arrow_down.svg"
                  color="var(--text-tertiary)"
                  width="20px"
                  height="20px"
                />
              }
              onPressed={() => void chooseWhatToBuy()}
            />
          </FormSection>
          <WithdrawalAmountWidget
            amount={state.amount}
            currency={fromCurrency?.symbol ?? null}
            accountCurrency={selectedAccount.currency}
            maxDecimals={CurrencyInputFormatter.decimalDigitsForCurrency(fromCurrency?.symbol ?? null)}
            available={fromCurrency === null ? 0 : state.availableAmount(fromCurrency)}
            onChanged={(amount) => cubit.setAmount(amount)}
          />
        </>
      )}
      {fromCurrency !== null && toCurrency !== null && (
        <ConversionTerms
          state={state}
          sold={fromCurrency.code}
          bought={toCurrency.code}
          onAgreed={(agreed) => cubit.toggle(agreed)}
        />
      )}
    </MoneyForm>
  );
}

interface ConversionTermsProps {
  state: ConversionState;
  /** Codes of the two currencies. */
  sold: string;
  bought: string;
  onAgreed: (agreed: boolean) => void;
}

/** The rate, the commission, what the client receives, and the box in which they agree. */
function ConversionTerms({ state, sold, bought, onAgreed }: ConversionTermsProps) {
  const messages = useMessages();
  const { displayRate, youWillReceiveAmount, agreed } = state;
  const order = messages.conversionOrderConfirmation(sold, displayRate, bought);
  const rules = sl(AppRemoteConfig).documents.find(
    ({ id, lang }) => id === 'internalRegulations' && lang === CoreL10n.locale,
  );
  // A ")" in the address, as in "Rules (2025).pdf", would end the link.
  const address = rules?.url.replaceAll(')', '%29');
  const link = address === undefined ? messages.regulations : `[${messages.regulations}](${address})`;
  return (
    <FormSection>
      <div className={styles.rate}>
        <p>{messages.currentRateValue(sold, displayRate, bought)}</p>
        <p>{messages.conversionCommissionInfo}</p>
      </div>
      <div className={styles.receive}>
        <span>{messages.youWillReceive}</span>
        <strong>{XNum.moneyFormat(youWillReceiveAmount, { currency: bought, fixed: 2 })}</strong>
      </div>
      <AppCheckboxButton
        value={agreed}
        onChanged={onAgreed}
        label={<MultiLinkedText text={`${order} ${link}`} onLinkTap={(address) => void openOutside(address)} />}
        style={{ alignItems: 'start', color: 'var(--text-secondary)' }}
      />
    </FormSection>
  );
}
