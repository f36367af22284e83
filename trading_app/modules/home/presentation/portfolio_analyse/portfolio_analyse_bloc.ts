import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';

export type PortfolioAnalyseState =
  | { readonly kind: 'loading' }
  | { readonly kind: 'accountSuccess'; readonly result: AccountModel }
  | { readonly kind: 'error'; readonly message: string };

/** An account as it was loaded last. */
export class PortfolioAnalyseBloc extends SessionCubit<PortfolioAnalyseState> {
  constructor(private readonly accountId: string) {
    super({ kind: 'loading' });
    void this.refresh();
  }

  /** The account on screen stays until the new one has loaded, also where that fails. */
  async refresh(): Promise<void> {
    if (this.state.kind === 'error') this.emit({ kind: 'loading' });
    await this.launch(sl(MainApiService).getAccountById(this.accountId), {
      load: 'account',
      resultData: (result) => this.emit({ kind: 'accountSuccess', result }),
      errorData: (message) => this.state.kind !== 'accountSuccess' && this.emit({ kind: 'error', message }),
    });
  }
}
