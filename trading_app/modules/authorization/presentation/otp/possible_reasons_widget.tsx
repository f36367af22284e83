import type { ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { sl } from '~/platform/locator';
import { dial } from '~/platform/open_outside';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import styles from './possible_reasons_widget.module.css';

/** A numbered list of hints. */
function PossibleReasonsWidget({ title, items }: { title: string; items: readonly ReactNode[] }) {
  const { listIsEmpty } = useMessages();
  if (items.length === 0) return <p className={styles.empty}>{listIsEmpty}</p>;
  return (
    <section className={styles.reasons}>
      <h2 className={styles.title}>{title}</h2>
      <ol className={styles.items}>
        {items.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
          <li key={index}>{item}</li>
        ))}
      </ol>
    </section>
  );
}

function SmsHelp({ onDialled }: { onDialled: () => void }) {
  const messages = useMessages();
  const supportNumber = sl(AppRemoteConfig).getSupportNumber;
  const call = (
    <>
      {messages.ifNothingHelpsCallToSupport}{' '}
      <button type="button" className={styles.number} onClick={() => void dial(supportNumber).then(onDialled)}>
        {supportNumber}
      </button>
    </>
  );
  return (
    <PossibleReasonsWidget
      title={messages.possibleReasons}
      items={[messages.youMayEnteredWrongPhone, messages.rebootYourPhoneAndTryAgain, call]}
    />
  );
}

/** Helps those to whom no SMS comes. */
export function showPossibleReasons(): Promise<void> {
  return showCustomBottomSheet((close) => <SmsHelp onDialled={close} />);
}
