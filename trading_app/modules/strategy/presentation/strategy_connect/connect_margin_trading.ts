import { CoreL10n } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { showOverlayError, showOverlaySuccess } from '~/core/src/common/presentation/overlays/notices';
import type { PageRouter } from '~/platform/router/page_router';
import { VelkorMarginalConnectFlowRoute } from '~/trading_app/navigation/routes';

/** Leads through the connection of margin trading, and tells how it ended. True when the account has it now. */
export async function connectMarginTrading(router: PageRouter, account: AccountModel): Promise<boolean> {
  const lasts = SessionEnd.watch();
  const isConnected = (await router.push(VelkorMarginalConnectFlowRoute({ account }))) === true;
  if (!lasts()) return false;
  const { serviceSuccessfullyConnected, marginalServiceNotConnected } = CoreL10n.current;
  if (isConnected) showOverlaySuccess(serviceSuccessfullyConnected);
  else showOverlayError(marginalServiceNotConnected);
  return isConnected;
}
