import { Picture } from '~/core/src/common/config/assets/picture';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import styles from './figures.module.css';

interface LabelProps {
  text: string;
  onInfo?: () => void;
}

export function Label({ text, onInfo }: LabelProps) {
  return (
    <ButtonWrapper className={styles.label} onTap={onInfo}>
      {text}
      {onInfo && <Picture path="assets/icons/info.svg" color="var(--text-tertiary)" width="16px" height="16px" />}
    </ButtonWrapper>
  );
}

interface FigureProps {
  label: string;
  value: string | null;
  onInfo?: () => void;
}

/** A label with its value below. */
export function Figure({ label, value, onInfo }: FigureProps) {
  return (
    <div className={styles.figure}>
      <Label text={label} {...(onInfo && { onInfo })} />
      <p>{value ?? '-'}</p>
    </div>
  );
}
