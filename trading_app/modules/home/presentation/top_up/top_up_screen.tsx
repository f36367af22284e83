import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { CurrencyInputFormatter } from '~/core/src/common/presentation/formatters/currency_input_formatter';
import { formatWhole } from '~/core/src/common/presentation/formatters/input_formatter';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { askQuestion } from '~/core/src/common/presentation/sheets/question_dialog';
import { openOutside } from '~/platform/open_outside';
import { useRouter, useStay } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { FormSection } from '~/trading_app/core/widgets/form_section';
import { LoadingPage } from '~/trading_app/core/widgets/status_views';
import { CardSlider } from '~/trading_app/modules/home/presentation/home/widgets/card_slider';
import { Label } from '~/trading_app/modules/strategy/presentation/strategy_detail/figures';
import { ResultRoute, TopUpByRequisitesRoute } from '~/trading_app/navigation/routes';
import { PaymentWidget } from './payment_widget';
import { TopUpBloc } from './top_up_bloc';
import styles from './top_up_screen.module.css';
import type { TopUpState } from './top_up_state';

interface TopUpScreenProps {
  /** The client's first when not told. */
  account?: AccountModel | null;
  /** What is to arrive on it. */
  amount?: number | null;
}

/** Takes the account, the way to pay and the amount, and leads to where the client pays. */
export function TopUpScreen({ account = null, amount = null }: TopUpScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new TopUpBloc(account, amount));
  const state = useStateOf(bloc);
  const isBusy = state.status === 'loading';
  useStay(isBusy);

  useReaction(
    bloc,
    ({ status }) => status === 'error',
    () => {
      const result = ResultRoute({
        status: 'fail',
        title: messages.errorOccurred,
        defaultButtonTitle: messages.backToMain,
        onDefaultButtonPressed: (page) => void page.pop(),
      });
      void router.replace(result);
    },
  );
  useReaction(
    bloc,
    ({ link }) => link,
    async (link) => {
      if (!(await openOutside(link))) showOverlayError(messages.somethingWentWrong);
    },
  );

  function pay() {
    if (state.isByRequisites) void router.push(TopUpByRequisitesRoute({ account: state.selectedAccount }));
    else void bloc.topUp();
  }
  if (state.isLoading) return <LoadingPage title={messages.topUpAccount} />;
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.topUpAccount} />}
      bottomButton={
        <AppButton text={messages.toRefill} isLoading={isBusy} onPressed={state.isEnabled ? pay : undefined} />
      }
    >
      <div className={styles.form} inert={isBusy}>
        <AccountStep bloc={bloc} state={state} />
        {state.getPayments.length > 0 && <MethodStep bloc={bloc} state={state} />}
        {!state.isByRequisites && <AmountStep bloc={bloc} state={state} isPreset={amount !== null} />}
      </div>
    </AppScaffold>
  );
}

interface StepProps {
  bloc: TopUpBloc;
  state: TopUpState;
}

function AccountStep({ bloc, state: { accounts, selectedAccount, isSelectedAccount } }: StepProps) {
  const messages = useMessages();

  async function confirm() {
    const { account, agreement } = selectedAccount;
    const text = messages.confirmTopUpAccount(account ?? '', agreement ?? '');
    if (await askQuestion({ text, answers: { yes: messages.topUpAccount } })) bloc.selectAccount();
  }
  return (
    <FormSection title={`1. ${messages.selectDepositAccount}`}>
      <div data-wide>
        <CardSlider
          accounts={accounts}
          initialAccount={selectedAccount}
          onIndexChanged={(index) => {
            const chosen = accounts[index];
            if (chosen !== undefined) bloc.changeAccount(chosen);
          }}
          isShort
        />
      </div>
      {!isSelectedAccount && <AppButton text={messages.confirm} onPressed={() => void confirm()} />}
    </FormSection>
  );
}

function MethodStep({ bloc, state }: StepProps) {
  const messages = useMessages();
  const { getPayments, selectedMethod, selectedAccount, isSelectedAccount } = state;
  return (
    <>
      <div className={styles.step} inert={!isSelectedAccount}>
        <FormSection title={`2. ${messages.selectTopUpMethod}`}>
          {getPayments.map((method) => (
            <PaymentWidget
              key={method.code}
              method={method}
              currency={selectedAccount.currency}
              isSelected={method.code === selectedMethod?.code}
              onTap={() => bloc.selectMethod(method)}
            />
          ))}
        </FormSection>
      </div>
      <FormSection>
        <Label text={messages.conditions} onInfo={() => void showInfoSheet({ body: messages.accountDetailsNotice })} />
      </FormSection>
    </>
  );
}

function AmountStep({ bloc, state, isPreset }: StepProps & { isPreset: boolean }) {
  const messages = useMessages();
  const { amountText, hintText, error, isSelectedAccount, selectedMethod, selectedAccount } = state;
  const formatter = new CurrencyInputFormatter({ currency: selectedAccount.currency ?? '', maxDecimals: 2 });
  return (
    <div className={styles.step} inert={!isSelectedAccount || selectedMethod === null}>
      <FormSection title={`3. ${messages.enterAmount}`}>
        <AppTextField.withClearAll
          value={formatWhole(formatter, amountText)}
          onChanged={(text) => bloc.setAmount(text)}
          hintText={hintText}
          inputMode="decimal"
          inputFormatters={[formatter]}
          validationEnabled={false}
          errorText={error}
        />
        {isPreset && <p className={styles.caption}>{messages.minimumDepositWithFee}</p>}
      </FormSection>
    </div>
  );
}
