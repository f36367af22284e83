import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { XNum } from '~/core/src/extensions/num_extension';
import { sl } from '~/platform/locator';
import { useStateOf } from '~/platform/use_holder';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import styles from './profit_info.module.css';
import { isNegative, VelkorProfitInfo } from './velkor_profit_info';

const periods = ['today', 'sinceConnection', 'allTime'] as const;
type ProfitPeriod = (typeof periods)[number];

/** What an account gained or lost in a period, which a tap changes; or why it does not trade. */
export function ProfitInfo({ account }: { account: AccountModel }) {
  const messages = useMessages();
  const [chosen, setChosen] = useState<ProfitPeriod>('today');
  const portfolio = useStateOf(sl(ConnectedStrategiesBloc), ({ portfolios }) =>
    portfolios.find(({ accountId }) => accountId === account.accountId),
  );
  if (account.status !== 'active') return <VelkorProfitInfo account={account} axis="horizontal" />;

  const offered = periods.filter((period) => period !== 'sinceConnection' || portfolio);
  const period = offered.includes(chosen) ? chosen : 'today';
  const next = offered[(offered.indexOf(period) + 1) % offered.length] ?? 'today';
  const { label, amount, percent } = {
    today: { label: messages.for_today, amount: account.change, percent: account.changePercent },
    sinceConnection: {
      label: messages.sinceConnection,
      amount: portfolio?.profitLoss ?? null,
      percent: portfolio?.profitLossPct ?? null,
    },
    allTime: { label: messages.for_all_time, amount: account.profitLoss, percent: account.profitLossPct },
  }[period];
  const isLoss = isNegative(amount) || isNegative(percent);
  return (
    <div className={styles.line}>
      <p className={isLoss ? styles.loss : styles.profit}>
        {amount !== null && `${XNum.moneyFormat(amount, { currency: account.currency })} • `}
        {percent !== null && XNum.withPercent(percent, period === 'sinceConnection' ? 'real' : 'integer')}
      </p>
      <AppTextButton
        text={label}
        onPressed={() => setChosen(next)}
        style={{ padding: 0, color: 'var(--text-primary)', textAlign: 'end' }}
      />
    </div>
  );
}
