import type { PropsWithChildren, ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { type Close, type ModalOptions, showModal } from '~/platform/router/modals';
import styles from './custom_dialog.module.css';
import { ModalFrame } from './modal_frame';

interface CustomDialogProps {
  isOpen: boolean;
  showIcon: boolean;
  onDismissed: (() => void) | undefined;
}

function CustomDialog({ isOpen, showIcon, onDismissed, children }: PropsWithChildren<CustomDialogProps>) {
  const { close } = useMessages();
  return (
    <ModalFrame isOpen={isOpen} darkness={0.7} onDismissed={onDismissed}>
      <section className={styles.dialog}>
        {showIcon && <Picture path="assets/icons/mail.svg" width="calc(32 * var(--w))" height="calc(32 * var(--h))" />}
        <div className={styles.content}>{children}</div>
        {onDismissed && (
          <div className={styles.close}>
            <AppIconButton
              icon="assets/icons/cancel_fill.svg"
              color="var(--text-primary)"
              label={close}
              onPressed={onDismissed}
            />
          </div>
        )}
      </section>
    </ModalFrame>
  );
}

export interface DialogOptions extends ModalOptions {
  showIcon?: boolean;
}

/** Shows a dialog in the middle of the screen. Answers like `showCustomBottomSheet`. */
export function showCustomDialog<T = void>(
  content: (close: Close<T>) => ReactNode,
  { showIcon = true, isDismissible = true, ...options }: DialogOptions = {},
): Promise<T | undefined> {
  return showModal<T>(
    (isOpen, close, dismiss) => (
      <CustomDialog isOpen={isOpen} showIcon={showIcon} onDismissed={isDismissible ? dismiss : undefined}>
        {content(close)}
      </CustomDialog>
    ),
    { isDismissible, ...options },
  );
}
