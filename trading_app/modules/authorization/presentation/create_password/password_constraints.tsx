import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppValidators, SHORTEST_PASSWORD } from '~/core/src/common/config/validators/app_validators';
import { CrossFade } from '~/core/src/common/presentation/loaders/cross_fade';
import styles from './password_constraints.module.css';

function Row({ icon, text, isMet = false }: { icon: string; text: string; isMet?: boolean }) {
  return (
    // Screen readers can't see the mark: they read out what is missing.
    <span className={`${styles.row} ${isMet ? styles.met : ''}`} aria-hidden={isMet}>
      <Picture path={`assets/icons/${icon}.svg`} color="currentcolor" width="15px" height="15px" />
      {text}
    </span>
  );
}

interface PasswordConstraintsProps {
  password: string;
  repeated: string;
}

/** Lists what a password needs, and marks what it has. */
export function PasswordConstraints({ password, repeated }: PasswordConstraintsProps) {
  const messages = useMessages();
  return (
    <div className={styles.list}>
      <Row
        icon="check"
        text={messages.passwordConstraintsLength(SHORTEST_PASSWORD)}
        isMet={password.length >= SHORTEST_PASSWORD}
      />
      <Row icon="check" text={messages.passwordConstraintsLatin} isMet={AppValidators.containsOnlyLatin(password)} />
      <Row
        icon="check"
        text={messages.passwordConstraintsSymbols}
        isMet={AppValidators.hasUpperLowerDigitSpecial(password)}
      />
      <CrossFade name={password === repeated ? 'matching' : 'different'}>
        {(name) => name === 'different' && <Row icon="cancel" text={messages.passwordsAreNotMatching} />}
      </CrossFade>
    </div>
  );
}
