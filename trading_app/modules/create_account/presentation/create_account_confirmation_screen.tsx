import { useMessages } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { SigningPage } from '~/trading_app/core/widgets/signing_page';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import { listedDocuments } from '~/trading_app/modules/common/presentation/operation/operation_documents';
import { iisConfirmation } from '~/trading_app/modules/create_account/domain/iis_confirmation';
import type { IisOperation } from '~/trading_app/modules/create_account/domain/use_cases/create_iis_use_case';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { SignIisRoute } from '~/trading_app/navigation/routes';
import { showNewAccount } from './show_new_account';

/** Loads the accounts anew: the broker may have opened the new one by now. */
function showAccounts(): void {
  const briefcase = sl(BriefcaseBloc);
  briefcase.onIndexChanged(briefcase.state.pages[0] ?? 0);
  void briefcase.getAccounts();
}

/** Shows the application for an individual investment account before the client signs it. */
export function CreateAccountConfirmationScreen({ operationId, operation }: IisOperation) {
  const { openingAccount, documentSigningRequiredToProceed } = useMessages();
  const router = useRouter();

  function sign() {
    const page = SignIisRoute({
      confirmation: iisConfirmation(operationId),
      codeLength: 5,
      onConfirmed: (otp) => {
        const accountId = sl(BriefcaseBloc).state.currentAccountOrNull?.accountId;
        void launch(sl(ForceUpdateUseCase).execute({ accountId }));
        showNewAccount(otp, showAccounts);
      },
    });
    void router.push(page);
  }
  return (
    <SigningPage
      title={openingAccount}
      heading={operation.name ?? ''}
      description={documentSigningRequiredToProceed}
      documents={listedDocuments(operation.documents)}
      onConfirm={sign}
    />
  );
}
