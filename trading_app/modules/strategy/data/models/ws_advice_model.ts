import { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import { one, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A message of the channels "AdviceCreated", "AdviceStatusChanged" and "AdviceUpdated". */
export class WsAdviceModel extends record('WsAdviceModel', {
  channel: text('channel'),
  advice: one('advice', AdviceModel).required(),
}) {}
