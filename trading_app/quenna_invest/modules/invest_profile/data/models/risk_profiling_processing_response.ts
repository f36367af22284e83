import { boolean, id, integer, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class RiskProfilingProcessingResponse extends record('RiskProfilingProcessingResponse', {
  /** The client's file with the document to sign. */
  documentId: id('documentId'),
  profileResultId: id('profileResultId'),
  profileRiskLevelId: text('profileRiskLevelId'),
  processingSummary: text('processingSummary'),
  success: boolean('success'),
  retryAfterMinutes: integer('retryAfterMinutes'),
}) {}
