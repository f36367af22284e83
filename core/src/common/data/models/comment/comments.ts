import { dateTime, id, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** A comment published on a strategy. */
export class CommentModel extends record('CommentModel', {
  commentId: id('commentId'),
  strategyId: id('strategyId'),
  userId: id('userId'),
  title: text('title'),
  content: text('content'),
  tags: untyped('tags'),
  creationDate: dateTime('creationDate'),
  fileGuid: text('fileGuid'),
  fileContentType: text('fileContentType'),
}) {}
