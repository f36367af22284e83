import { useMessages } from '~/core/generated/l10n';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppHtml } from '~/core/src/common/presentation/layout/app_html';
import { showModal } from '~/platform/router/modals';
import styles from './html_dialog.module.css';
import { ModalFrame } from './modal_frame';

interface HtmlDialogOptions {
  title?: string | undefined;
}

interface HtmlDialogProps extends HtmlDialogOptions {
  html: string;
  isOpen: boolean;
  onDismissed: () => void;
}

function HtmlDialog({ html, title, isOpen, onDismissed }: HtmlDialogProps) {
  const { close } = useMessages();
  return (
    <ModalFrame isOpen={isOpen} onDismissed={onDismissed}>
      <section className={styles.dialog}>
        <header className={styles.header}>
          <h2 className={styles.title}>{title}</h2>
          <AppIconButton icon="assets/icons/cancel.svg" label={close} onPressed={onDismissed} />
        </header>
        <AppHtml html={html} />
      </section>
    </ModalFrame>
  );
}

/** Shows a document over the whole screen. */
export function showHtmlDialog(html: string, options: HtmlDialogOptions = {}): Promise<void> {
  return showModal<void>((isOpen, _close, dismiss) => (
    <HtmlDialog {...options} html={html} isOpen={isOpen} onDismissed={dismiss} />
  ));
}
