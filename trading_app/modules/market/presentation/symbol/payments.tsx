import { useMessages } from '~/core/generated/l10n';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { RowTile } from '~/core/src/common/presentation/layout/row_tile';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XNum } from '~/core/src/extensions/num_extension';
import type { DateTime } from '~/platform/date_time';
import styles from './payments.module.css';

/** What an instrument has paid or will pay, and when. */
interface Payment {
  readonly date: DateTime | null;
  readonly amount: number | null;
}

interface PaymentsProps {
  payments: readonly Payment[];
  currency: string | null;
}

/** How many are told before the client asks for all. */
const FEW = 3;

export function PaymentsView({ payments, currency }: PaymentsProps) {
  const { date, sum } = useMessages();
  return (
    <div>
      <div className={styles.header}>
        <span>{date}</span>
        <span>{sum}</span>
      </div>
      <PaymentRows payments={payments} currency={currency} />
    </div>
  );
}

interface PaymentsPreviewProps extends PaymentsProps {
  title: string;
  onShowAll: () => void;
}

/** The last few payments, with a button that shows all. */
export function PaymentsPreview({ title, payments, currency, onShowAll }: PaymentsPreviewProps) {
  const { showAll } = useMessages();
  return (
    <section>
      <div className={styles.heading}>
        <h2 className={styles.title}>{title}</h2>
        <AppTextButton text={showAll} onPressed={onShowAll} />
      </div>
      <PaymentRows payments={payments.slice(-FEW)} currency={currency} />
    </section>
  );
}

function PaymentRows({ payments, currency }: PaymentsProps) {
  return (
    <DividerColumn>
      {payments.map(({ date, amount }, index) => (
        <RowTile.text
          // biome-ignore lint/suspicious/noArrayIndexKey: two payments may be alike
          key={index}
          label={date === null ? '' : XDateTime.formatDate(date, 'd MMMM yyyy')}
          value={amount === null ? null : XNum.moneyFormat(amount, { currency })}
        />
      ))}
    </DividerColumn>
  );
}
