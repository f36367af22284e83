import { hasNetwork, networkChanges } from '~/platform/connectivity';
import { Debouncer } from '~/platform/debouncer';
import { Cubit } from '~/platform/state_holder';

const QUIET = 500;

export type ConnectivityStatus = 'unknown' | 'connected' | 'noInternet';

/** Whether the phone has a network. */
export class ConnectivityCubit extends Cubit<ConnectivityStatus> {
  private readonly quiet = new Debouncer(QUIET);

  constructor() {
    super('unknown');
    this.listen(networkChanges, () => this.quiet.run(() => void this.checkNow()));
    void this.checkNow();
  }

  async checkNow(): Promise<void> {
    this.emit((await hasNetwork()) ? 'connected' : 'noInternet');
  }

  override close(): void {
    this.quiet.cancel();
    super.close();
  }
}
