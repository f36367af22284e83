import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { CardSlider } from '~/trading_app/modules/home/presentation/home/widgets/card_slider';
import { QuennaInvestWithdrawalOtpRoute } from '~/trading_app/navigation/routes';
import { showAddBankDetails } from '~/trading_app/quenna_invest/modules/add_bank_details/presentation/ui/add_bank_details_bottom_sheet';
import { ChipRow, CurrencyChips } from '~/trading_app/quenna_invest/modules/money/chips';
import { FormSection, MoneyForm } from '~/trading_app/quenna_invest/modules/money/money_form';
import { showSuccess } from '~/trading_app/quenna_invest/modules/money/show_success';
import { WarningBanner } from '~/trading_app/quenna_invest/modules/money/warning_banner';
import { WithdrawalAmountWidget } from '~/trading_app/quenna_invest/modules/money/withdrawal_amount_widget';
import type { ClientModel, Requisite } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { WithdrawalCubit } from '~/trading_app/quenna_invest/modules/withdrawal/presentation/cubit/withdrawal_cubit';
import { offerToDisablePortfolio } from './portfolio_limit_dialog';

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
  const router = useRouter();
  const cubit = useHolder(() => new WithdrawalCubit(choice));
  const state = useStateOf(cubit);
  const { accounts, selectedAccount, currencies, currency, client, selectedRequisite, isReloading, isRunning } = state;

  useReaction(
    cubit,
    ({ confirmation }) => confirmation,
    (confirmation) => {
      const onConfirmed = (page: typeof router) => showSuccess(page, messages.withdrawalRequestCreated);
      void router.push(QuennaInvestWithdrawalOtpRoute({ confirmation, onConfirmed }));
    },
  );
  useReaction(
    cubit,
    ({ exceededLimit }) => exceededLimit,
    async (limit) => {
      await offerToDisablePortfolio(limit, router);
      cubit.forgetLimit();
    },
  );

  async function addRequisite(owner: ClientModel) {
    if (await showAddBankDetails(owner, currencies)) await cubit.refreshRequisites();
  }

  return (
    <MoneyForm
      title={messages.withdrawalFunds}
      isLoading={state.isLoading}
      onRefresh={state.isFailed ? () => void cubit.get() : undefined}
      isBusy={isRunning}
      action={messages.doWithdraw}
      isActionLoading={isRunning || isReloading}
      onAction={state.isEnabled ? () => void cubit.run() : undefined}
    >
      <FormSection>
        <div data-wide>
          <CardSlider
            accounts={accounts}
            initialAccount={selectedAccount}
            onIndexChanged={(index) => cubit.onChangeAccount(index)}
          />
        </div>
      </FormSection>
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
      <WithdrawalAmountWidget
        key={String(selectedAccount.accountId)}
        amount={state.amount}
        currency={currency?.symbol ?? null}
        accountCurrency={selectedAccount.currency}
        available={state.availableAmount}
        errorText={state.error}
        onChanged={(amount) => cubit.setAmount(amount)}
      />
    </MoneyForm>
  );
}
