import { useMessages } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { openOutside } from '~/platform/open_outside';

interface ForgotPasswordLinkProps {
  holder: { readonly isClosed: boolean; resetPasswordUrl(): Promise<string> };
}

/** Leads to the page on the web where a forgotten password is replaced. */
export function ForgotPasswordLink({ holder }: ForgotPasswordLinkProps) {
  const { forgotPassword, somethingWentWrong } = useMessages();

  async function resetPassword() {
    const isOpened = await launch(holder.resetPasswordUrl().then(openOutside));
    if (!isOpened && !holder.isClosed) showOverlayError(somethingWentWrong);
  }

  return (
    <AppTextButton
      text={forgotPassword}
      style={{ font: 'var(--body-default-strong)' }}
      onPressed={() => void resetPassword()}
    />
  );
}
