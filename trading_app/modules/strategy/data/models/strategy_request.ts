import { boolean, integer, list, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** Which strategies to list. */
export class StrategyRequest extends record('StrategyRequest', {
  statuses: list('statuses', text()).or(['published', 'closed']),
  type: text('type').or('signals'),
  pagination: boolean('pagination').required(),
  pageSize: integer('pagesize'),
  orderBy: text('orderby'),
}) {}
