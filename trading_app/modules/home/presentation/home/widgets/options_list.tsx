import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppSwitch } from '~/core/src/common/presentation/buttons/app_switch';
import { sl } from '~/platform/locator';
import type { RouteValue } from '~/platform/router/route';
import { useStateOf } from '~/platform/use_holder';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { AppRouter } from '~/trading_app/navigation/app_router';
import {
  ConversionRoute,
  QuennaInvestTransferRoute,
  QuennaInvestWithdrawalRoute,
  TransactionsRoute,
} from '~/trading_app/navigation/routes';
import styles from './options_list.module.css';

const HIDE_SWITCH = 'briefcase_screen_hide_zero_accounts_switch';

const icon = (name: string) => <Picture path={`assets/icons/${name}.svg`} width="100%" height="100%" />;

/** What can be done with the current account, and how accounts are shown. */
export function OptionsList({ onClosed }: { onClosed: () => void }) {
  const messages = useMessages();
  const bloc = sl(BriefcaseBloc);
  const { getAccounts: accounts, currentAccountOrNull: current, hideAccounts } = useStateOf(bloc);
  if (current === null) return null;

  const selectedAccount = accounts.find(({ accountId }) => accountId === current.accountId) ?? accounts[0] ?? current;
  const { accountId } = selectedAccount;
  const choice = { accounts, selectedAccount };
  function open(page: RouteValue) {
    onClosed();
    void sl(AppRouter).push(page);
  }
  const entry = (name: string, title: string, page: RouteValue) => (
    <AppLineButton.leadedAndArrowed leading={icon(name)} title={title} onPressed={() => open(page)} />
  );
  return (
    <div className={styles.list}>
      {entry('schedule', messages.conversion, ConversionRoute(choice))}
      {accountId !== null && entry('transactions', messages.transactions, TransactionsRoute({ accountId }))}
      {entry('trasfers', messages.toTransferBetweenAccounts, QuennaInvestTransferRoute(choice))}
      {entry('arrow_circle_up', messages.withdrawFunds, QuennaInvestWithdrawalRoute(choice))}
      <h2 className={styles.heading}>{messages.settings}</h2>
      <label htmlFor={HIDE_SWITCH}>
        <AppLineButton.leaded
          leading={icon('settings')}
          leadingWidth="calc(40 * var(--h))"
          title={messages.hideZeroAccounts}
          icon={<AppSwitch id={HIDE_SWITCH} value={hideAccounts} onChanged={() => void bloc.toggleHidden()} />}
        />
      </label>
    </div>
  );
}
