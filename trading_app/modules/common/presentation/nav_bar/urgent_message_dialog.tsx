import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppHtml } from '~/core/src/common/presentation/layout/app_html';
import { showCustomDialog } from '~/core/src/common/presentation/sheets/custom_dialog';
import type { UrgentMessageModel } from '~/trading_app/core/remote_config/remote_config_models';
import styles from './urgent_message_dialog.module.css';

interface UrgentMessageDialogProps {
  /** HTML. */
  content: string;
  button: string;
  onPressed: () => void;
}

function UrgentMessageDialog({ content, button, onPressed }: UrgentMessageDialogProps) {
  return (
    <>
      <div className={styles.content}>
        <AppHtml html={content} />
      </div>
      <AppButton text={button} onPressed={onPressed} />
    </>
  );
}

/** Only its button closes it. */
export function showUrgentMessage({ content, button }: UrgentMessageModel): Promise<void> {
  return showCustomDialog((close) => <UrgentMessageDialog content={content} button={button} onPressed={close} />, {
    isDismissible: false,
    showIcon: false,
  });
}
