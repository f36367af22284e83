import { bringIntoSight } from '~/core/src/common/presentation/layout/bring_into_sight';
import styles from './step_message.module.css';

/** What keeps the client from going on. */
export function StepMessage({ text }: { text: string }) {
  return (
    <p key={text} ref={bringIntoSight} className={styles.message} role="alert">
      {text}
    </p>
  );
}
