import { type AnimationEvent, useEffect, useState } from 'react';
import { Picture } from '~/core/src/common/config/assets/picture';
import { lifecycleChanges } from '~/platform/lifecycle';
import { GlobalNavigator } from '~/platform/router/global_navigator';
import { ReadFirst } from '~/platform/router/read_first';
import { useLatest } from '~/platform/use_latest';
import { type Notice, notices, removeNotice } from './notices';
import styles from './notices_view.module.css';

function NoticeView({ notice: { key, kind, message, icon, bottom } }: { notice: Notice }) {
  const [isDismissed, setDismissed] = useState(false);
  useEffect(() => {
    // A double tap on the button that has failed would dismiss the banner unread, and press the button again.
    if (kind === 'error') GlobalNavigator.router?.move();
  }, [kind]);
  useEffect(() => {
    // A banner that comes during a navigation belongs to the next page: it would vanish with the old one.
    void GlobalNavigator.router?.pageLeft().then(() => setDismissed(true));
  }, []);
  function dismiss() {
    setDismissed(true);
    // The next tap would hit what lies beneath.
    GlobalNavigator.router?.move();
  }
  function onAnimationEnd({ animationName }: AnimationEvent) {
    if (animationName !== styles.arrive) removeNotice(key);
  }
  return (
    <div
      className={`${styles.notice} ${styles[kind]} ${isDismissed ? styles.dismissed : ''}`}
      style={{ bottom }}
      role={kind === 'error' ? 'alert' : 'status'}
      onAnimationEnd={onAnimationEnd}
    >
      <ReadFirst>
        <button type="button" className={styles.card} tabIndex={-1} onClick={dismiss}>
          {kind === 'snackBar' ? (
            <Picture path="assets/icons/check_circle-fill.svg" color="var(--text-primary)" width="24px" height="24px" />
          ) : (
            icon
          )}
          <span className={styles.message}>{message}</span>
        </button>
      </ReadFirst>
    </div>
  );
}

/**
 * Stands over all pages and shows the banners and the snack bar. While the app is out of sight they wait: their time
 * would be over before anybody has read them.
 */
export function NoticesView() {
  const shown = useLatest(notices, () => notices.value);
  const isInSight = useLatest(lifecycleChanges, () => !document.hidden);
  return isInSight && shown.map((notice) => <NoticeView key={notice.key} notice={notice} />);
}
