import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { FormSection } from '~/trading_app/core/widgets/form_section';
import { CardSlider } from '~/trading_app/modules/home/presentation/home/widgets/card_slider';
import { CurrencyChips } from '~/trading_app/quenna_invest/modules/money/currency_chips';
import { MoneyForm } from '~/trading_app/quenna_invest/modules/money/money_form';
import { WithdrawalAmountWidget } from '~/trading_app/quenna_invest/modules/money/withdrawal_amount_widget';
import { QuennaInvestTransferCubit } from '~/trading_app/quenna_invest/modules/transfer/presentation/cubit/quenna_invest_transfer_cubit';

interface QuennaInvestTransferScreenProps {
  accounts: readonly AccountModel[];
  /** The account that the money leaves at first. */
  selectedAccount: AccountModel;
}

export function QuennaInvestTransferScreen({ accounts, selectedAccount }: QuennaInvestTransferScreenProps) {
  const messages = useMessages();
  const cubit = useHolder(() => new QuennaInvestTransferCubit(accounts, selectedAccount));
  const state = useStateOf(cubit);
  const { debitAccount, acceptanceAccount, currency } = state;

  useReaction(cubit, ({ error }) => error, showOverlayError);
  const explain = ({ error }: AccountModel) =>
    void showInfoSheet({ title: messages.transferNotAvailable, body: error });
  return (
    <MoneyForm
      cubit={cubit}
      title={messages.transferBetweenAccounts}
      action={messages.transfer}
      onAction={() => cubit.run()}
      successText={messages.transferRequestSent}
      account={debitAccount}
    >
      <FormSection title={messages.writeOffAccount}>
        <div data-wide>
          <CardSlider
            isShort
            accounts={state.debitAccounts}
            initialAccount={debitAccount}
            onIndexChanged={(index) => cubit.setDebitAccount(index)}
            onInfoTap={explain}
            hideBalanceSemanticsId="transfer_screen_debit_hide_account_balance"
          />
        </div>
      </FormSection>
      <FormSection title={messages.creditAccount}>
        <div data-wide>
          <CardSlider
            isShort
            accounts={state.acceptanceAccounts}
            initialAccount={acceptanceAccount}
            onIndexChanged={(index) => cubit.setAcceptanceAccount(index)}
            onInfoTap={explain}
            hideBalanceSemanticsId="transfer_screen_credit_hide_account_balance"
          />
        </div>
      </FormSection>
      <FormSection>
        <CurrencyChips
          currencies={state.currencies}
          selected={currency}
          onSelected={(chosen) => cubit.selectCurrency(chosen)}
        />
      </FormSection>
      <WithdrawalAmountWidget
        amount={state.amount}
        currency={currency?.symbol ?? null}
        accountCurrency={debitAccount.currency}
        available={state.availableAmount}
        onChanged={(amount) => cubit.setAmount(amount)}
      />
    </MoneyForm>
  );
}
