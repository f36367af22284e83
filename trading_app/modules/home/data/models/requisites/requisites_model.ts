import { boolean, Field, id, integer, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** A text that is never absent; an empty one travels as null. */
const filledText = (key: string) => new Field<string | null>(key, text().read, (value) => value || null).or('');

const ONLY_WHEN_PRESENT = [
  'inn',
  'kpp',
  'recipientBank',
  'paymentPurpose',
  'paymentPurposeTemplate',
  'recipientAccount',
];

/** Where to transfer money from another bank. */
export class RequisitesModel extends record('RequisitesModel', {
  id: id('id'),
  clientId: id('clientId'),
  rating: integer('rating'),
  deleted: boolean('deleted'),
  currency: text('currency'),
  recipient: text('recipient'),
  inn: text('inn'),
  kpp: text('kpp'),
  recipientBank: text('recipientBank'),
  paymentPurpose: text('paymentPurpose'),
  paymentPurposeTemplate: text('paymentPurposeTemplate'),
  recipientAccount: text('recipientAccount'),
  bic: filledText('bic'),
  bankName: filledText('bankName'),
  /** The bank's correspondent account. */
  loroAccount: filledText('loroAccount'),
  settlementAccount: filledText('settlementAccount'),
  cardNumber: filledText('cardNumber'),
  personalAccount: filledText('personalAccount'),
  bankTaxNumber: untyped('bankTaxNumber'),
  swift: untyped('swift'),
  correspondingSwift: untyped('correspondingSwift'),
  correspondingBankName: untyped('correspondingBankName'),
  alias: untyped('alias'),
}) {
  override toJson(): Record<string, unknown> {
    const isWritten = ([key, value]: [string, unknown]) => value !== null || !ONLY_WHEN_PRESENT.includes(key);
    return Object.fromEntries(Object.entries(super.toJson()).filter(isWritten));
  }
}
