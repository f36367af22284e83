import { debounceTime } from 'rxjs';
import { hasNetwork, networkChanges } from '~/platform/connectivity';
import { Cubit } from '~/platform/state_holder';

const QUIET = 500;

export type ConnectivityStatus = 'unknown' | 'connected' | 'noInternet';

/** Whether the phone has a network. */
export class ConnectivityCubit extends Cubit<ConnectivityStatus> {
  private readonly reports = networkChanges.pipe(debounceTime(QUIET)).subscribe(() => this.checkNow());

  constructor() {
    super('unknown');
    void this.checkNow();
  }

  async checkNow(): Promise<void> {
    this.emit((await hasNetwork()) ? 'connected' : 'noInternet');
  }

  override close(): void {
    this.reports.unsubscribe();
    super.close();
  }
}
