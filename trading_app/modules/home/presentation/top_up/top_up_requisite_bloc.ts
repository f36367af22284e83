import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import type { PortfolioRequisitesModel } from '~/trading_app/modules/home/data/models/portfolio_requisites/portfolio_requisites_model';
import type { RequisitesModel } from '~/trading_app/modules/home/data/models/requisites/requisites_model';

export class TopUpRequisiteState extends record('TopUpRequisiteState', {
  /** Null until they are known. */
  requisite: value<RequisitesModel | null>(null),
  /** Why they cannot be shown; the empty text where no reason is known. */
  error: value<string | null>(null),
}) {
  /** The payment as banks' apps read it from a QR code: standard ST0001, in UTF-8. The client adds the amount. */
  get qr(): string {
    if (this.requisite === null) return '';
    const { recipient, settlementAccount, recipientBank, bic, loroAccount, inn, kpp, paymentPurpose } = this.requisite;
    const entries = {
      Name: recipient,
      PersonalAcc: settlementAccount,
      BankName: recipientBank,
      BIC: bic,
      CorrespAcc: loroAccount,
      PayeeINN: inn,
      KPP: kpp,
      Purpose: paymentPurpose,
    };
    // `|` separates the entries.
    const written = Object.entries(entries).map(([name, entry]) => `${name}=${(entry ?? '').replaceAll('|', '')}`);
    return ['ST00012', ...written].join('|');
  }
}

/** Where to transfer roubles to an account. */
export class TopUpRequisiteBloc extends SessionCubit<TopUpRequisiteState> {
  constructor({ account, agreement }: AccountModel) {
    super(new TopUpRequisiteState());
    const isOfAccount = ({ portfolio, exchangeMapper, market }: PortfolioRequisitesModel) =>
      portfolio === account && (exchangeMapper ?? market) !== null;
    void this.launch(sl(BrisolApiService).getPortfolioRequisites(agreement ?? ''), {
      resultData: (found) => {
        const requisite = found.find(isOfAccount)?.requisites?.rub ?? null;
        this.change(requisite === null ? { error: '' } : { requisite });
      },
      errorData: (error) => this.change({ error }),
    });
  }
}
