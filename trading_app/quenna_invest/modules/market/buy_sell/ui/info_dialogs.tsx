import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import styles from './info_dialogs.module.css';

/** Explains something. */
export function showInfoDialog(title: string, body: string): void {
  void showCustomBottomSheet(() => <Info title={title} body={body} />, { constraints: {} });
}

/** Explains margin trading. True when the client wants to connect it. */
export async function showMarginInfoDialog({ isOffered }: { isOffered: boolean }): Promise<boolean> {
  const wantsMargin = await showCustomBottomSheet<boolean>(
    (close) => <MarginInfo onConnect={isOffered ? () => close(true) : null} />,
    { constraints: {} },
  );
  return wantsMargin === true;
}

function Info({ title, body }: { title: string; body: string }) {
  return (
    <article className={styles.info}>
      <h2 className={styles.title}>{title}</h2>
      <p className={styles.body}>{body}</p>
    </article>
  );
}

function MarginInfo({ onConnect }: { onConnect: (() => void) | null }) {
  const messages = useMessages();
  return (
    <>
      <Info title={messages.velkorMarketMarginTradingDialogTitle} body={messages.velkorMarketMarginTradingDialogText} />
      {onConnect && (
        <div className={styles.button}>
          <AppButton text={messages.assetConnectMarginalTrading} onPressed={onConnect} />
        </div>
      )}
    </>
  );
}
