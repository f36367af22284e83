import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { showCustomDialog } from '~/core/src/common/presentation/sheets/custom_dialog';
import type { PageRouter } from '~/platform/router/page_router';
import { StrategyDetailRoute } from '~/trading_app/navigation/routes';
import type { ExceededLimit } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/check_portfolio_withdrawal_limit_use_case';
import styles from './portfolio_limit_dialog.module.css';

function PortfolioWithdrawalLimitDialog({ onAnswered }: { onAnswered: (isWanted: boolean) => void }) {
  const { portfolioWithdrawalExceedsLimit, disablePortfolio, cancel } = useMessages();
  return (
    <div className={styles.question}>
      <p>{portfolioWithdrawalExceedsLimit}</p>
      <AppButton text={disablePortfolio} onPressed={() => onAnswered(true)} />
      <AppButton text={cancel} look="ghostAccent" onPressed={() => onAnswered(false)} />
    </div>
  );
}

/** Says that a strategy needs the money, and leads to where it can be left. Ends when the client is back. */
export async function offerToDisablePortfolio(limit: ExceededLimit, router: PageRouter): Promise<void> {
  const isWanted = await showCustomDialog<boolean>((close) => <PortfolioWithdrawalLimitDialog onAnswered={close} />);
  if (isWanted) await router.push(StrategyDetailRoute({ ...limit, startDisconnect: true }));
}
