import { CoreL10n } from '~/core/generated/l10n';
import { askQuestion } from '~/core/src/common/presentation/sheets/question_dialog';
import type { PageRouter } from '~/platform/router/page_router';
import { StrategyDetailRoute } from '~/trading_app/navigation/routes';
import type { ExceededLimit } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/check_portfolio_withdrawal_limit_use_case';

/** Tells the client that a strategy needs the money, and offers to leave the strategy. */
export async function offerToDisablePortfolio(limit: ExceededLimit, router: PageRouter): Promise<void> {
  const { portfolioWithdrawalExceedsLimit: text, disablePortfolio: disable, cancel } = CoreL10n.current;
  const answer = await askQuestion({ text, answers: { disable, cancel } });
  if (answer === 'disable') void router.push(StrategyDetailRoute({ ...limit, startDisconnect: true }));
}
