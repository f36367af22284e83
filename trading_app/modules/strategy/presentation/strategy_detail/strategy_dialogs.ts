import { CoreL10n } from '~/core/generated/l10n';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import type { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { askQuestion } from '~/core/src/common/presentation/sheets/question_dialog';
import type { PageRouter } from '~/platform/router/page_router';
import { TestingRoute, VelkorInvestProfileWrapperRoute } from '~/trading_app/navigation/routes';
import { isUsMarketOpen } from './us_market_hours';

/** The broker's codes for what the client has to do first. */
const PROFILE_NEEDED: readonly (number | null)[] = [2004, 2005];
const TESTS_NEEDED = 2006;

export async function askWhetherToConnect(name: string): Promise<boolean> {
  const { portfolioConnection, portfolioConnectionAssetsWarning, confirm, toCancel } = CoreL10n.current;
  const answer = await askQuestion({
    title: `${portfolioConnection}\n${name}`,
    text: portfolioConnectionAssetsWarning,
    answers: { connect: confirm, cancel: toCancel },
  });
  return answer === 'connect';
}

/** Asks whether to sell what the account holds. Before a sale, the client reads whether the market is open. */
export async function askHowToLeave(name: string): Promise<'sell' | 'keep' | undefined> {
  const messages = CoreL10n.current;
  const title = `${messages.portfolioDisconnection}\n${name}`;
  const choice = await askQuestion({
    title,
    text: messages.portfolioDisableConfirmation,
    answers: { sell: messages.sellAllAssets, keep: messages.keepAssets },
    ids: { sell: 'strategy_screen_sell_assets_confirm_button' },
  });
  if (choice !== 'sell') return choice;
  const isOpen = isUsMarketOpen();
  return askQuestion<'sell' | 'keep'>({
    title,
    text: isOpen ? messages.allAssetsSold : messages.strategySellSessionInfo,
    answers: { sell: messages.confirm, ...(!isOpen && { keep: messages.keepAssets }) },
    ids: { sell: 'strategy_screen_confirm_button' },
  });
}

/** Tells what keeps the client from following a strategy, and leads to where that can be changed. */
export async function explainObstacle(
  obstacle: CustomHttpError,
  { requiredTests }: StrategyModel,
  router: PageRouter,
): Promise<void> {
  const messages = CoreL10n.current;
  const { code, said, message } = obstacle;
  const title = messages.requirementsToEnablePortfolio;
  if (PROFILE_NEEDED.includes(code)) {
    const body = said || messages.investmentProfilingRequiredToEnablePortfolio;
    if (await showInfoSheet({ title, body, action: messages.passProfiling })) {
      void router.push(VelkorInvestProfileWrapperRoute());
    }
  } else if (code === TESTS_NEEDED) {
    const body = said || messages.testingRequiredToEnableStrategy;
    if (await showInfoSheet({ title, body, action: messages.passTesting })) {
      void router.push(TestingRoute({ type: 'strategyTesting', requiredTests: requiredTests ?? [] }));
    }
  } else if (said) {
    await showInfoSheet({ title, body: said });
  } else {
    // The broker could not be asked.
    showOverlayError(message ?? messages.unknownError);
  }
}
