import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import { ChipRow } from '~/core/src/common/presentation/buttons/app_chip_row';
import { EmptyNote } from '~/core/src/common/presentation/layout/empty_note';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { FormSection } from '~/trading_app/core/widgets/form_section';
import { WarningBanner } from '~/trading_app/core/widgets/warning_banner';
import { CardSlider } from '~/trading_app/modules/home/presentation/home/widgets/card_slider';
import { QuennaInvestWithdrawalOtpRoute } from '~/trading_app/navigation/routes';
import { showAddBankDetails } from '~/trading_app/quenna_invest/modules/add_bank_details/presentation/ui/add_bank_details_bottom_sheet';
import { CurrencyChips } from '~/trading_app/quenna_invest/modules/money/currency_chips';
import { MoneyForm } from '~/trading_app/quenna_invest/modules/money/money_form';
import { WithdrawalAmountWidget } from '~/trading_app/quenna_invest/modules/money/withdrawal_amount_widget';
import type { ClientModel, Requisite } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { WithdrawalCubit } from '~/trading_app/quenna_invest/modules/withdrawal/presentation/cubit/withdrawal_cubit';

interface QuennaInvestWithdrawalScreenProps {
  accounts: readonly AccountModel[];
  selectedAccount: AccountModel;
}

/** The bank, and the end of the account's number. */
function requisiteText({ beneficiaryBank, beneficiaryAccount }: Requisite, unknownBank: string): string {
  const bank = beneficiaryBank?.name ?? unknownBank;
  const end = beneficiaryAccount.replace(/\s/g, '').slice(-4);
  return end === '' ? bank : `${bank} *${end}`;
}

export function QuennaInvestWithdrawalScreen(choice: QuennaInvestWithdrawalScreenProps) {
  const messages = useMessages();
  const cubit = useHolder(() => new WithdrawalCubit(choice));
  const state = useStateOf(cubit);
  const { accounts, selectedAccount, currencies, currency, client, selectedRequisite } = state;

  async function addRequisite(owner: ClientModel) {
    const currencyOfNew = await showAddBankDetails(owner, currencies);
    if (currencyOfNew !== null) await cubit.showNewRequisite(currencyOfNew);
  }

  return (
    <MoneyForm
      cubit={cubit}
      title={messages.withdrawalFunds}
      action={messages.doWithdraw}
      onAction={() => cubit.run()}
      codeRoute={QuennaInvestWithdrawalOtpRoute}
      successText={messages.withdrawalRequestCreated}
      account={selectedAccount}
    >
      {accounts.length === 0 ? (
        <EmptyNote text={messages.transfersFromZeroAccountNotAllowed} />
      ) : (
        <CardSlider
          accounts={accounts}
          initialAccount={selectedAccount}
          onIndexChanged={(index) => cubit.onChangeAccount(index)}
        />
      )}
      {currencies.length > 0 && (
        <FormSection title={messages.selectCurrencyForWithdraw}>
          <CurrencyChips
            currencies={currencies}
            selected={currency}
            onSelected={(chosen) => cubit.selectCurrency(chosen)}
          />
          <WarningBanner text={messages.withdrawalCurrencyMatchWarning} />
        </FormSection>
      )}
      {client !== null && (
        <FormSection title={messages.selectAccountToWithdraw}>
          <ChipRow>
            {state.requisites.map((requisite) => (
              <AppChipButton
                key={String(requisite.externalRequisiteId)}
                text={requisiteText(requisite, messages.unknownBank)}
                isSelected={requisite.equals(selectedRequisite)}
                onPressed={() => cubit.selectRequisite(requisite)}
              />
            ))}
            <AppChipButton
              text={`+ ${messages.enterBankDetailsManually}`}
              isSelected={false}
              style={{ color: 'var(--accent-on-container)' }}
              onPressed={() => void addRequisite(client)}
            />
          </ChipRow>
        </FormSection>
      )}
      {accounts.length > 0 && (
        <WithdrawalAmountWidget
          key={String(selectedAccount.accountId)}
          amount={state.amount}
          currency={currency?.symbol ?? null}
          accountCurrency={selectedAccount.currency}
          available={state.availableAmount}
          errorText={state.error}
          onChanged={(amount) => cubit.setAmount(amount)}
        />
      )}
    </MoneyForm>
  );
}
