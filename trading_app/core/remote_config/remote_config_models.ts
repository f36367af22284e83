import { boolean, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A message for all clients. A phone shows only the first that it gets, and never a later one. */
export class UrgentMessageModel extends record('UrgentMessageModel', {
  lang: text('lang').or(''),
  /** HTML. */
  content: text('content').or(''),
  button: text('button').or(''),
  show: boolean('show').or(false),
}) {}

/** A feature that may be switched off, and what its users read then. */
export class DisableFeatureModel extends record('DisableFeatureModel', {
  lang: text('lang').or(''),
  message: text('message').or(''),
  disabled: boolean('disabled').or(false),
}) {}

export class DocumentModel extends record('DocumentModel', {
  /** As in "internalRegulations". */
  id: text('id').or(''),
  lang: text('lang').or(''),
  url: text('url').or(''),
}) {}
