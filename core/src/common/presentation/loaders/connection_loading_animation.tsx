import { useEffect, useEffectEvent, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppLoader } from './app_loader';
import styles from './connection_loading_animation.module.css';
import { CrossFade } from './cross_fade';

const UNTIL_WAITING = 10_000;
const UNTIL_TIMEOUT = 100_000;
const UNTIL_ACCOUNTS_ARE_LOADED = 5_000;

interface ConnectionLoadingAnimationProps {
  /** Turns true once the connection stands. */
  isSuccess: boolean;
  onSuccess: () => void;
  onTimeout: () => void;
}

/** Shows how far the connection of an account is, and tells its owner when to go on or to give up. */
export function ConnectionLoadingAnimation({ isSuccess, onSuccess, onTimeout }: ConnectionLoadingAnimationProps) {
  const { creatingConnection, waiting, loadingAccounts } = useMessages();
  const [isWaiting, setWaiting] = useState(false);
  const succeed = useEffectEvent(onSuccess);
  const giveUp = useEffectEvent(onTimeout);
  useEffect(() => {
    const timers = isSuccess
      ? [setTimeout(() => succeed(), UNTIL_ACCOUNTS_ARE_LOADED)]
      : [setTimeout(() => setWaiting(true), UNTIL_WAITING), setTimeout(() => giveUp(), UNTIL_TIMEOUT)];
    return () => timers.forEach(clearTimeout);
  }, [isSuccess]);

  const message = isSuccess ? loadingAccounts : isWaiting ? waiting : creatingConnection;
  return (
    <div className={styles.column} role="status">
      <AppLoader />
      <CrossFade name={message} milliseconds={500}>
        {(text) => text}
      </CrossFade>
    </div>
  );
}
