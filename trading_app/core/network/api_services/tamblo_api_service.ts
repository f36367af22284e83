import { ApiService } from '~/core/src/common/data/network/api_service';
import { present } from '~/platform/http/address';
import { TambloResponse } from '~/trading_app/quenna_invest/modules/top_up/data/tamblo_response/tamblo_response';

/** The wallet service. */
export class TambloApiService extends ApiService {
  /** What the wallet needs to pay a top-up. */
  getTambloPayment(given: {
    lang: string;
    account: string;
    description: string;
    billNo: string;
    amount: string;
    email?: string | null;
  }): Promise<TambloResponse> {
    const body = present({
      EDP_LANGUAGE: given.lang,
      EDP_REC_ACCOUNT: given.account,
      EDP_DESCRIPTION: given.description,
      EDP_BILL_NO: given.billNo,
      EDP_AMOUNT: given.amount,
      EDP_EMAIL: given.email,
    });
    return this.record(TambloResponse, { method: 'POST', path: '/api/MerchantPayment/GetPayment', body });
  }
}
