import { boolean, id, integer, one, real, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A payment that the wallet awaits. */
export class ResultData extends record('ResultData', {
  edpLanguage: text('EDP_LANGUAGE'),
  edpRecAccount: id('EDP_REC_ACCOUNT'),
  edpRecName: text('EDP_REC_NAME'),
  edpDescription: text('EDP_DESCRIPTION'),
  edpBillNo: text('EDP_BILL_NO'),
  edpAmount: real('EDP_AMOUNT'),
  edpUrlConfirm: text('EDP_URL_CONFIRM'),
  edpUrlSuccess: text('EDP_URL_SUCCESS'),
  edpUrlFail: text('EDP_URL_FAIL'),
  additionalParams: text('ADDITIONAL_PARAMS'),
  edpEmail: text('EDP_EMAIL'),
  /** The picture of a QR code, as a data URL. */
  edpQr: text('EDP_QR'),
  edpChecksum: text('EDP_CHECKSUM'),
  edpBillDate: text('EDP_BILL_DATE'),
  edpMemo: text('EDP_MEMO'),
  edpExpDate: text('EDP_EXP_DATE'),
  errCode: text('ERR_CODE'),
  edpVpos: boolean('EDP_VPOS'),
  edpMode: integer('EDP_MODE'),
  edpProcessing: integer('EDP_PROCESSING'),
  edpRedirectApplication: boolean('EDP_REDIRECT_APPLICATION'),
}) {}

export class TambloResponse extends record('TambloResponse', {
  result: one('Result', ResultData),
  opCode: integer('OpCode'),
  opDesc: text('OpDesc'),
}) {}
