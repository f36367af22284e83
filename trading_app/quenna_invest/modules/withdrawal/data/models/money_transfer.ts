import { id, real, secretText, text } from '~/platform/fields';
import { record } from '~/platform/record';

const transferFields = {
  amount: real('amountNumber').required(),
  /** Such as "USD". */
  currencyId: text('currencyId').required(),
  /** The account that the money leaves. */
  portfolioCode: text('portfolioCode').required(),
};

/** Moves money to one of the client's bank accounts. */
export class MoneyTransferWithdraw extends record('MoneyTransferWithdraw', {
  ...transferFields,
  recipientTaxNumber: text('recipientINN').or(''),
  /** The requisite's `externalRequisiteId`. */
  requisiteId: id('requisiteId').required(),
  confirmationToken: secretText('confirmationToken').required(),
  confirmationCode: secretText('confirmationCode').required(),
}) {}

export class MoneyTransferBetweenAccounts extends record('MoneyTransferBetweenAccounts', {
  ...transferFields,
  recipientPortfolioCode: text('recipientPortfolioCode').required(),
}) {}

export type MoneyTransfer = MoneyTransferWithdraw | MoneyTransferBetweenAccounts;
