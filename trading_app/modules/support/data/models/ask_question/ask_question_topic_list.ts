import { id, integer, list, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class Topic extends record('Topic', {
  id: id('id'),
  /** What the question is filed under. */
  name: text('name'),
  displayName: text('displayName'),
}) {}

/** What the partner broker's support can be asked about. */
export class AskQuestionTopicList extends record('AskQuestionTopicList', {
  topics: list('list', Topic),
  total: integer('total'),
}) {}
