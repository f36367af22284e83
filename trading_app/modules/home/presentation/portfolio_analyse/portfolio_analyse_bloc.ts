import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';

export type PortfolioAnalyseState =
  | { readonly kind: 'loading' }
  | { readonly kind: 'accountSuccess'; readonly result: AccountModel }
  | { readonly kind: 'error'; readonly message: string };

/** An account as it is when the analysis opens. */
export class PortfolioAnalyseBloc extends SessionCubit<PortfolioAnalyseState> {
  constructor(accountId: string) {
    super({ kind: 'loading' });
    void this.launch(sl(MainApiService).getAccountById(accountId), {
      resultData: (result) => this.emit({ kind: 'accountSuccess', result }),
      errorData: (message) => this.emit({ kind: 'error', message }),
    });
  }
}
