import { real, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** What an account can trade of an instrument, and what the order in question would cost. */
export class OrderEstimateModel extends record('OrderEstimateModel', {
  quantityToSell: real('quantityToSell'),
  quantityToBuy: real('quantityToBuy'),
  notMarginQuantityToSell: real('notMarginQuantityToSell'),
  notMarginQuantityToBuy: real('notMarginQuantityToBuy'),
  orderEvaluation: untyped('orderEvaluation'),
  commission: untyped('commission'),
  buyPrice: real('buyPrice'),
}) {}
