import { useEffect, useRef } from 'react';
import styles from './step_message.module.css';

/** What keeps the client from going on, brought into sight. */
export function StepMessage({ text }: { text: string }) {
  const message = useRef<HTMLParagraphElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text may be as far away
  useEffect(() => void message.current?.scrollIntoView({ behavior: 'smooth', block: 'nearest' }), [text]);
  return (
    <p ref={message} className={styles.message} role="alert">
      {text}
    </p>
  );
}
