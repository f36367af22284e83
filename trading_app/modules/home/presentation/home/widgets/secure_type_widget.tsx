import { XSecureType } from '~/core/src/common/data/enums/security_type';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { SecureTypeItemWidget } from './secure_type_item_widget';
import styles from './secure_type_widget.module.css';

/** What an account holds, by kind of security. */
export function SecureTypeWidget({ account }: { account: AccountModel }) {
  const groups = [...account.getGroupedPositions];
  if (groups.length === 0) return null;
  return (
    <div className={styles.groups}>
      {groups.map(([type, positions]) => (
        <SecureTypeItemWidget key={type} title={XSecureType.getName(type)} positions={positions} account={account} />
      ))}
    </div>
  );
}
