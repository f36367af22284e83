import type { Subscription } from 'rxjs';
import { Cubit } from '~/platform/state_holder';
import { untilTold } from '~/trading_app/core/common/until_told';

type InvestConnectState = 'initial' | 'loading' | 'connected';

/** Waits, once the client has signed, until the home broker tells of the new profile, or has told nothing in time. */
export class InvestConnectCubit extends Cubit<InvestConnectState> {
  private news: Subscription | null = null;

  constructor() {
    super('initial');
  }

  wsConnect(): void {
    this.emit('loading');
    this.news ??= untilTold(['UserUpdated', 'UserRiskChanged']).subscribe(() => this.emit('connected'));
  }

  override close(): void {
    this.news?.unsubscribe();
    super.close();
  }
}
