import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { CardSlider } from '~/trading_app/modules/home/presentation/home/widgets/card_slider';
import { CurrencyChips } from '~/trading_app/quenna_invest/modules/money/chips';
import { FormSection, MoneyForm } from '~/trading_app/quenna_invest/modules/money/money_form';
import { showSuccess } from '~/trading_app/quenna_invest/modules/money/show_success';
import { showText } from '~/trading_app/quenna_invest/modules/money/show_text';
import { WithdrawalAmountWidget } from '~/trading_app/quenna_invest/modules/money/withdrawal_amount_widget';
import { QuennaInvestTransferCubit } from '~/trading_app/quenna_invest/modules/transfer/presentation/cubit/quenna_invest_transfer_cubit';
import { offerToDisablePortfolio } from '~/trading_app/quenna_invest/modules/withdrawal/presentation/ui/portfolio_limit_dialog';

interface QuennaInvestTransferScreenProps {
  accounts: readonly AccountModel[];
  /** The one that the money leaves, to begin with. */
  selectedAccount: AccountModel;
}

export function QuennaInvestTransferScreen({ accounts, selectedAccount }: QuennaInvestTransferScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new QuennaInvestTransferCubit(accounts, selectedAccount));
  const state = useStateOf(cubit);
  const { debitAccount, acceptanceAccount, currency, isReloading, isRunning, isDone } = state;

  useReaction(cubit, ({ error }) => error, showOverlayError);
  useReaction(
    cubit,
    (next) => next.isDone,
    () => showSuccess(router, messages.transferRequestSent),
  );
  useReaction(
    cubit,
    ({ exceededLimit }) => exceededLimit,
    async (limit) => {
      await offerToDisablePortfolio(limit, router);
      cubit.forgetLimit();
    },
  );

  const explain = ({ error }: AccountModel) => void showText(messages.transferNotAvailable, error);
  return (
    <MoneyForm
      title={messages.transferBetweenAccounts}
      isLoading={state.isLoading}
      onRefresh={state.isFailed ? () => void cubit.get() : undefined}
      isBusy={isRunning || isDone}
      action={messages.transfer}
      isActionLoading={isRunning || isDone || isReloading}
      onAction={state.isEnabled ? () => void cubit.run() : undefined}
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
