import { CoreL10n } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import type { PageRouter } from '~/platform/router/page_router';
import { withLoadingOverlay } from '~/trading_app/core/widgets/loading_overlay';
import { SignRoute } from '~/trading_app/navigation/routes';
import type { StrategySelectAccountBloc } from './strategy_select_account_bloc';

/** Offers to switch off an account's full coverage, which keeps it from borrowing. True once the client has signed. */
export async function disableWarranty(
  bloc: StrategySelectAccountBloc,
  account: AccountModel,
  router: PageRouter,
): Promise<boolean> {
  const messages = CoreL10n.current;
  const isWanted = await showInfoSheet({
    title: messages.requirementsToEnablePortfolio,
    body: messages.disableFullCoverageToUsePortfolioLeverage,
    action: messages.disableService,
  });
  const operation = isWanted && (await withLoadingOverlay(bloc.disableWarranty(account)));
  if (!operation) return false;

  const { operationId, agreementNumber: agreement, documents, name } = operation;
  let isSigned = false;
  const onSuccess = () => {
    isSigned = true;
    void bloc.notify(account);
  };
  const title = name ?? messages.strategy;
  const signed = { operationId, agreement, documents: documents ?? [] };
  await router.push(SignRoute({ args: { type: 'warrantyDisconnect', title, ...signed, onSuccess } }));
  return isSigned;
}
