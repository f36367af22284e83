import { type Ref, useEffect, useRef, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { codeIn } from '~/core/src/common/presentation/formatters/app_masks';
import { XString } from '~/core/src/extensions/string_extension';
import { haptics } from '~/platform/haptics';
import styles from './code_field.module.css';

interface CodeFieldProps {
  ref: Ref<HTMLInputElement>;
  id?: string | undefined;
  length: number;
  isReadOnly: boolean;
  /** Shakes the code when it appears. */
  error: string;
  onChanged?: ((code: string) => void) | undefined;
  onCompleted: (code: string) => void;
}

const shake = [0, -8, 8, -8, 8, -4, 0].map((x) => ({ transform: `translateX(${x}px)` }));

/** A code with a cell for each digit. The phone may fill it in from the SMS. */
export function CodeField({ ref, id, length, isReadOnly, error, onChanged, onCompleted }: CodeFieldProps) {
  const { enterCodeFromSms } = useMessages();
  const [code, setCode] = useState('');
  const cells = useRef<HTMLDivElement>(null);

  useEffect(() => {
    if (error !== '') cells.current?.animate(shake, 400);
  }, [error]);

  function change(typed: string) {
    const digits = XString.extractDigits(typed);
    const added = codeIn(typed.slice(code.length), length);
    // A whole code that is pasted or filled in replaces what was typed, and so does a digit typed after a whole code.
    const isAnother = added.length >= length || (added !== '' && code.length === length);
    const next = (isAnother ? added : digits).slice(0, length);
    // The same code again is a retry, and may be right by now.
    if (next === code && !isAnother) return;
    haptics.light();
    setCode(next);
    onChanged?.(next);
    if (next.length < length) return;
    closeKeyboard();
    onCompleted(next);
  }

  return (
    <div className={styles.field}>
      <input
        ref={ref}
        id={id}
        className={styles.input}
        inputMode="tel"
        autoComplete="one-time-code"
        aria-label={enterCodeFromSms}
        // biome-ignore lint/a11y/noAutofocus: the page asks for nothing else
        autoFocus
        readOnly={isReadOnly}
        value={code}
        onChange={({ target }) => change(target.value)}
        // Keeps the cursor at the end, where it is drawn.
        onSelect={({ currentTarget }) => currentTarget.setSelectionRange(length, length)}
      />
      <div ref={cells} className={styles.cells} aria-hidden>
        {Array.from({ length }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
          <span key={index} className={`${styles.cell} ${index === code.length ? styles.next : ''}`}>
            {code[index] && <span className={styles.digit}>{code[index]}</span>}
          </span>
        ))}
      </div>
    </div>
  );
}
