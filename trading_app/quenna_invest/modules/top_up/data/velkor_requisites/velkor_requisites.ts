import { one, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class CorrespondentBank extends record('CorrespondentBank', {
  name: text('name'),
  address: text('address'),
  swift: text('swift'),
  tin: text('tin'),
  bic: text('bic'),
  account: text('account'),
}) {}

export class RecipientBank extends record('RecipientBank', {
  name: text('name'),
  address: text('address'),
  swift: text('swift'),
  recipient: text('recipient'),
  recipientAccount: text('recipientAccount'),
  recipientAddress: text('recipientAddress'),
}) {}

/** The broker's bank details for transfers in one currency. */
export class VelkorRequisites extends record('VelkorRequisites', {
  currencyId: text('currencyId'),
  correspondentBank: one('correspondentBank', CorrespondentBank),
  recipientBank: one('recipientBank', RecipientBank),
}) {}
