import { type Messages, useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { SmallDotContainer } from '~/core/src/common/presentation/layout/small_dot_container';
import styles from './account_title.module.css';

export function kindOf({ isForts, isMoex }: AccountModel, messages: Messages): string {
  if (isForts) return messages.urgent;
  return isMoex ? messages.stock : messages.brokerageAccount;
}

/** Which account it is, as in "№ V10448304 • Stock • IIS". */
export function AccountTitle({ account }: { account: AccountModel }) {
  const messages = useMessages();
  return (
    <p className={styles.title}>
      <span>№ {account.account}</span>
      <SmallDotContainer />
      <span>{kindOf(account, messages)}</span>
      {account.iis && (
        <>
          <SmallDotContainer />
          <span>{messages.iis}</span>
        </>
      )}
    </p>
  );
}
