import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { useStateOf } from '~/platform/use_holder';
import styles from './pin_buttons.module.css';
import type { Digit, PinCodeBloc, PinKey } from './pin_code_bloc';

const digits: readonly Digit[] = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '0'];

interface PinCodeButtonProps {
  name: PinKey;
  /** Without it the key is disabled. */
  onTap?: ((key: PinKey) => void) | undefined;
  /** What the key does, where its face is a picture. */
  label?: string;
  children: ReactNode;
}

function PinCodeButton({ name, onTap, label, children }: PinCodeButtonProps) {
  return (
    <button
      type="button"
      className={`${styles.key} ${styles[name] ?? ''}`}
      disabled={onTap === undefined}
      aria-label={label}
      // Two thumbs overlap in fast typing, and the browser then makes no click of their taps.
      onPointerDown={() => onTap?.(name)}
      onClick={({ detail }) => detail === 0 && onTap?.(name)}
    >
      {children}
    </button>
  );
}

const SIZE = 'calc(32 * var(--f))';
const face = { color: 'currentcolor', width: SIZE, height: SIZE };

export function PinButtons({ bloc }: { bloc: PinCodeBloc }) {
  const messages = useMessages();
  const { pinCodeType, tempPin, hasBiometrics, status } = useStateOf(bloc);
  const onTap = (key: PinKey) => bloc.onPinPressed(key);
  const canUseBiometrics = hasBiometrics && pinCodeType === 'enter';
  const canGoBack = tempPin !== '' || pinCodeType === 'repeat';
  const keypad = useRef<HTMLDivElement>(null);
  /** At a computer, people type their PIN. */
  const type = useEffectEvent(({ key, repeat, ctrlKey, metaKey, altKey }: KeyboardEvent) => {
    const isTyped = !(repeat || ctrlKey || metaKey || altKey);
    // Another page or a question may lie over the keypad.
    if (!isTyped || keypad.current?.closest('[inert]')) return;
    const digit = digits.find((digit) => digit === key);
    if (digit !== undefined) onTap(digit);
    else if (key === 'Backspace' && canGoBack) onTap('backspace');
  });
  useEffect(() => {
    const onKeyDown = (event: KeyboardEvent) => type(event);
    addEventListener('keydown', onKeyDown);
    return () => removeEventListener('keydown', onKeyDown);
  }, []);
  return (
    <div ref={keypad} className={styles.keypad} aria-busy={status.kind !== 'initial'}>
      {digits.map((digit) => (
        <PinCodeButton key={digit} name={digit} onTap={onTap}>
          {digit}
        </PinCodeButton>
      ))}
      {canUseBiometrics && (
        <PinCodeButton name="biometrics" onTap={onTap} label={messages.biometrics}>
          <Picture path="assets/icons/touch_id.svg" {...face} />
        </PinCodeButton>
      )}
      <PinCodeButton name="backspace" onTap={canGoBack ? onTap : undefined} label={messages.clear}>
        <Picture path="assets/icons/keyboard_backspace.svg" {...face} />
      </PinCodeButton>
    </div>
  );
}
