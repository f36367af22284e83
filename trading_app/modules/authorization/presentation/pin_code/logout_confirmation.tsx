import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { showCustomDialog } from '~/core/src/common/presentation/sheets/custom_dialog';
import styles from './logout_confirmation.module.css';

function LogoutConfirmation({ onAnswer }: { onAnswer: (isConfirmed: boolean) => void }) {
  const { attention, codeReset, cancel, confirm } = useMessages();
  return (
    <div className={styles.content}>
      <h2 className={styles.title}>{attention}</h2>
      <p className={styles.text}>{codeReset}</p>
      <AppButton text={cancel} onPressed={() => onAnswer(false)} />
      <AppButton text={confirm} look="ghostAccent" onPressed={() => onAnswer(true)} />
    </div>
  );
}

/** Asks whether to give up the PIN, and with it the sign-in. */
export function confirmLogout(): Promise<boolean | undefined> {
  return showCustomDialog<boolean>((close) => <LogoutConfirmation onAnswer={close} />, {
    showIcon: false,
    isOnTop: true,
  });
}
