import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { CloseButtonTextField } from '~/core/src/common/presentation/fields/close_button_text_field';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { LeadConfirmations } from '~/trading_app/modules/open_account/domain/lead_confirmations';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { OpenAccountCreatedRoute, OpenAccountDocumentOtpRoute } from '~/trading_app/navigation/routes';
import { OpenAccountStepFrame } from './open_account_step_frame';

/** Asks for the word by which support will know the client, and has them sign the contract. */
export function CodeStepView() {
  const messages = useMessages();
  const router = useRouter();
  const {
    login,
    phone,
    password,
    uid,
    brisolEnv: env,
    operationId,
    esia,
    request,
  } = useStateOf(useProvided(OpenAccountCubit));
  const [codeWord, setCodeWord] = useState('');

  function sign() {
    const partnerLogin = login ?? phone;
    if (partnerLogin === null || operationId === null) {
      showOverlayError(messages.errorRestartApp);
      return;
    }
    if (password === null) {
      showOverlayError(messages.errorTryLogout);
      return;
    }
    const created = { login: partnerLogin, password, env, name: esia?.firstName ?? request?.firstName ?? null };
    const page = OpenAccountDocumentOtpRoute({
      confirmation: new LeadConfirmations(uid).contract(operationId, codeWord.trim()),
      codeLength: 5,
      // Replaces all pages: clients who went back could sign the contract again.
      onConfirmed: () => void sl(AppRouter).replaceAll([OpenAccountCreatedRoute(created)]),
    });
    void router.push(page);
  }
  return (
    <OpenAccountStepFrame
      title={messages.securityCode}
      subtitle={messages.enterSecurityCode}
      button={
        <AppButton
          id="open_account_screen_secret_step_confirm_button"
          text={messages.confirm}
          onPressed={codeWord.trim() === '' ? undefined : sign}
        />
      }
    >
      <CloseButtonTextField
        id="open_account_screen_secret_step_secret_word_input"
        value={codeWord}
        onChanged={setCodeWord}
        hintText={messages.securityCode}
      />
    </OpenAccountStepFrame>
  );
}
