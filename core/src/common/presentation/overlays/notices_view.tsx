import { type AnimationEvent, useEffect, useState } from 'react';
import { Picture } from '~/core/src/common/config/assets/picture';
import { lifecycleChanges } from '~/platform/lifecycle';
import type { BaseRouter } from '~/platform/router/base_router';
import { GlobalNavigator } from '~/platform/router/global_navigator';
import { ReadFirst, UNTIL_READ } from '~/platform/router/read_first';
import { useLatest } from '~/platform/use_latest';
import { type Notice, notices, removeNotice } from './notices';
import styles from './notices_view.module.css';

interface NoticeViewProps {
  notice: Notice;
  /** Whether another waits for its place. */
  hasNext: boolean;
}

function NoticeView({ notice: { key, madeAt, kind, message, icon, bottom }, hasNext }: NoticeViewProps) {
  const [isDismissed, setDismissed] = useState(false);
  /** Whether the next notice may replace this one. If this one had to wait, there must first be time to read it. */
  const [isRead, setRead] = useState(() => performance.now() < madeAt + UNTIL_READ);
  useEffect(() => {
    const timer = setTimeout(() => setRead(true), UNTIL_READ);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (isRead && hasNext) removeNotice(key);
  }, [isRead, hasNext, key]);
  useEffect(() => {
    // A double tap on the button that has failed would dismiss the banner unread, and press the button again.
    if (kind === 'error') GlobalNavigator.router?.blockTaps();
  }, [kind]);
  useEffect(() => {
    // Disappears with its page. During a navigation that is the page that opens: `pageLeft` waits for it.
    void GlobalNavigator.router?.pageLeft().then(() => setDismissed(true));
  }, []);
  useEffect(() => {
    const end = performance.now() + UNTIL_READ;
    // The PIN lock hides all notices. Afterwards this one does not come back if there was time to read it before.
    return () => {
      if (performance.now() >= end) removeNotice(key);
    };
  }, [key]);
  function dismiss() {
    setDismissed(true);
    // The next tap would hit what lies beneath.
    GlobalNavigator.router?.blockTaps();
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

const places: readonly ((notice: Notice) => boolean)[] = [
  ({ kind, isOnTop }) => kind !== 'snackBar' && !isOnTop,
  ({ kind }) => kind === 'snackBar',
  ({ isOnTop }) => isOnTop === true,
];

/**
 * Stands over all pages and shows a banner and a snack bar at a time. While the app is out of sight or locked they wait:
 * their time would be over before anybody has read them.
 */
export function NoticesView({ router }: { router: BaseRouter }) {
  const all = useLatest(notices, () => notices.value);
  const isInSight = useLatest(lifecycleChanges, () => !document.hidden);
  const isLocked = useLatest(router.changes, () => router.top?.entry.staysOnTop === true);
  const readable = all.filter(({ isOnTop = false }) => isInSight && (isOnTop || !isLocked));
  return places.map((isThere) => {
    const [notice, next] = readable.filter(isThere);
    return notice && <NoticeView key={notice.key} notice={notice} hasNext={next !== undefined} />;
  });
}
