import { Cubit } from '~/platform/state_holder';
import { firstNews } from '~/trading_app/core/common/first_news';

type InvestConnectState = 'initial' | 'loading' | 'connected';

/** Waits, once the client has signed, until the home broker tells of the new profile, or has told nothing in time. */
export class InvestConnectCubit extends Cubit<InvestConnectState> {
  constructor() {
    super('initial');
  }

  wsConnect(): void {
    this.emit('loading');
    this.listen(firstNews(['UserUpdated', 'UserRiskChanged']), () => this.emit('connected'));
  }
}
