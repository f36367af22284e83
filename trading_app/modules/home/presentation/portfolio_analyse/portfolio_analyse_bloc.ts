import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { GetAccountInformationUseCase } from '~/trading_app/modules/home/domain/use_cases/account_use_cases';

export type PortfolioAnalyseState =
  | { readonly kind: 'loading' }
  | { readonly kind: 'accountSuccess'; readonly result: AccountModel }
  | { readonly kind: 'error'; readonly message: string };

/** An account as it is when the analysis opens. */
export class PortfolioAnalyseBloc extends SessionCubit<PortfolioAnalyseState> {
  constructor(accountId: string) {
    super({ kind: 'loading' });
    void this.launch(sl(GetAccountInformationUseCase).execute(accountId), {
      resultData: (result) => this.emit({ kind: 'accountSuccess', result }),
      errorData: (message) => this.emit({ kind: 'error', message }),
    });
  }
}
