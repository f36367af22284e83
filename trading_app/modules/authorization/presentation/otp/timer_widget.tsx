import { type ReactNode, useEffect, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { CrossFade } from '~/core/src/common/presentation/loaders/cross_fade';
import { steadyNow } from '~/platform/steady_clock';
import styles from './otp_widget.module.css';

const WAIT = 60;

interface TimerWidgetProps {
  onResend: () => void;
  canResend: boolean;
  /** What has to be passed first. */
  captcha?: ReactNode;
}

/** Counts a minute down, then offers another code. */
export function TimerWidget({ onResend, canResend, captcha }: TimerWidgetProps) {
  const { sentCodeAgainAfterNSeconds, sendCodeAgain } = useMessages();
  const [start, setStart] = useState(steadyNow);
  const [left, setLeft] = useState(WAIT);

  useEffect(() => {
    // Read from a clock, since timers stand still while the phone sleeps.
    const count = () => setLeft(Math.max(0, WAIT - Math.floor((steadyNow() - start) / 1000)));
    count();
    const timer = setInterval(count, 250);
    return () => clearInterval(timer);
  }, [start]);

  function resend() {
    onResend();
    setStart(steadyNow());
  }

  const isOver = left === 0;
  return (
    <div className={styles.resend}>
      {isOver && captcha}
      <ButtonWrapper
        className={`${styles.link} ${isOver && canResend ? styles.active : ''}`}
        onTap={isOver && canResend ? resend : undefined}
      >
        <CrossFade name={isOver ? sendCodeAgain : sentCodeAgainAfterNSeconds(left)} milliseconds={100}>
          {(text) => text}
        </CrossFade>
      </ButtonWrapper>
    </div>
  );
}
