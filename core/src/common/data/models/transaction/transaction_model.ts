import { CoreL10n } from '~/core/generated/l10n';
import { dateTime, enumOf, id, integer, real, text } from '~/platform/fields';
import { record } from '~/platform/record';
import { wireEnum } from '~/platform/wire_enum';

const TransactionType = wireEnum('TransactionType', {
  unknown: 'Unknown',
  deposit: 'Deposit',
  withdrawal: 'Withdrawal',
  tax: 'Tax',
  dividend: 'Dividend',
  coupon: 'Coupon',
  par: 'Par',
  commission: 'Commission',
  buyback: 'Buyback',
});
type TransactionType = keyof typeof TransactionType.members;

/** Money that came to an account or left it. */
export class TransactionModel extends record('TransactionModel', {
  transactionId: id('transactionId'),
  accountId: id('accountId'),
  account: text('account'),
  /** Negative when it left. */
  amount: real('amount'),
  type: enumOf('type', TransactionType),
  typeId: integer('typeId'),
  status: text('status'),
  statusId: integer('statusId'),
  timestamp: dateTime('timestamp'),
  comment: text('comment'),
  externalId: text('externalId'),
  currency: text('currency'),
}) {
  get localizedType(): string | null {
    const { refill, withdrawal, dividendPayout, commission } = CoreL10n.current;
    const names: Partial<Record<TransactionType, string>> = {
      deposit: refill,
      withdrawal,
      dividend: dividendPayout,
      commission,
    };
    return (this.type && names[this.type]) ?? null;
  }

  /** The path of an icon among the assets. */
  get icon(): string {
    if (this.type === TransactionType.deposit) return 'assets/icons/arrow_circle_down.svg';
    if (this.type === TransactionType.withdrawal) return 'assets/icons/arrow_circle_up.svg';
    return 'assets/icons/percent.svg';
  }
}
