import { useMessages } from '~/core/generated/l10n';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppHtml } from '~/core/src/common/presentation/layout/app_html';
import { showOverlay } from '~/platform/router/overlays';
import styles from './html_dialog.module.css';
import { ModalFrame } from './modal_frame';

interface HtmlDialogOptions {
  title?: string | undefined;
  /** The name by which automated checks find the close button. */
  closeButtonId?: string;
}

function HtmlDialog({
  html,
  title,
  closeButtonId,
  onClosed,
}: HtmlDialogOptions & { html: string; onClosed: () => void }) {
  const { close } = useMessages();
  return (
    <section className={styles.dialog}>
      <header className={styles.header}>
        <h2 className={styles.title}>{title}</h2>
        <AppIconButton id={closeButtonId} icon="assets/icons/cancel.svg" label={close} onPressed={onClosed} />
      </header>
      <AppHtml html={html} />
    </section>
  );
}

/** Shows a document over the whole screen. */
export function showHtmlDialog(html: string, options: HtmlDialogOptions = {}): Promise<void> {
  return showOverlay<void>((isOpen, close) => (
    <ModalFrame isOpen={isOpen} onDismissed={() => close()}>
      <HtmlDialog {...options} html={html} onClosed={() => close()} />
    </ModalFrame>
  ));
}
