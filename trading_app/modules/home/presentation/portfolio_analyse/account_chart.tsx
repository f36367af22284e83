import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { PositionModel } from '~/core/src/common/data/models/account/position_model';
import { XNum } from '~/core/src/extensions/num_extension';
import { PortfolioChartSyncWidget } from './portfolio_chart_sync_widget';

interface AccountChartProps {
  account: AccountModel;
  percentages: readonly number[];
  positions?: readonly PositionModel[];
}

/** A ring of what an account holds, with its value in the middle. */
export function AccountChart({ account: { value, currency, portfolioAmountText }, ...parts }: AccountChartProps) {
  const { noData } = useMessages();
  const worth = value !== null && value > 0 ? XNum.moneyFormat(value, { currency }) : noData;
  return <PortfolioChartSyncWidget {...parts} centerText={worth} centerSubtitle={portfolioAmountText} />;
}
