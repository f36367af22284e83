import { Picture } from '~/core/src/common/config/assets/picture';
import type { TransactionModel } from '~/core/src/common/data/models/transaction/transaction_model';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { XNum } from '~/core/src/extensions/num_extension';
import styles from './transaction_widget.module.css';

export function TransactionWidget({ transaction }: { transaction: TransactionModel }) {
  const { icon, localizedType, comment, amount, currency } = transaction;
  return (
    <AppLineButton.leaded
      leading={<Picture path={icon} color="var(--text-primary)" width="100%" height="100%" />}
      title={localizedType}
      subtitles={comment && <span className={styles.comment}>{comment.trim()}</span>}
      icon={
        amount !== null && (
          <span className={`${styles.amount} ${amount >= 0 ? styles.income : ''}`}>
            {amount >= 0 && '+'}
            {XNum.moneyFormat(amount, { currency })}
          </span>
        )
      }
    />
  );
}
