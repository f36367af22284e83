import { developerLog } from '~/platform/developer_log';
import { openOutside } from '~/platform/open_outside';
import { showModal } from '~/platform/router/modals';
import { settings } from '~/platform/settings';
import { WebView } from '~/platform/web_view';
import styles from './temp_screen.module.css';

/** A link into another Android app. Its host and path are those of the web page that is opened instead. */
const INTENT = /^intent:\/\/([^?#]*)/i;

function mayOpen(address: string): boolean {
  const [, place] = INTENT.exec(address) ?? [];
  if (place === undefined) return address !== '';
  void openOutside(`https://${place}`);
  return false;
}

/** A page on which developers try links into other apps. */
function TempScreen() {
  return (
    <div className={styles.page}>
      <WebView url={settings().testPageUrl} mayOpen={mayOpen} onStarted={(address) => developerLog(address)} />
    </div>
  );
}

export function showTestPage(): void {
  void showModal(() => <TempScreen />);
}
