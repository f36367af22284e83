import type { Subscription } from 'rxjs';
import { CoreL10n } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import type { ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import { WebsocketModel } from '~/core/src/common/data/models/websocket/websocket_model';
import { WebsocketRequest } from '~/core/src/common/data/models/websocket/websocket_request';
import type { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { WebsocketService } from '~/core/src/common/data/network/services/websocket_service';
import { sl } from '~/platform/locator';
import { within } from '~/platform/within';
import { orFindDone } from '~/trading_app/core/common/is_answered';
import { tellChange, untilSeen } from '~/trading_app/core/common/settled';
import { UpdateConnectionUseCase } from '~/trading_app/modules/home/domain/use_cases/update_connection_use_case';

/** Codes of refusals whose message clients can read. The others are shown as `connectionFailed`. */
const EXPLAINED = [3001, 3002, 3003];

export function connectionErrorText(error: CustomHttpError | null): string {
  const isExplained = EXPLAINED.includes(error?.code ?? 0);
  return (isExplained && error?.message) || CoreL10n.current.connectionFailed;
}

/** In milliseconds. */
const LONGEST_OPENING = 10_000;
const BETWEEN_LOOKS = 10_000;

/** Asks the broker whether the accounts are connected, if neither its stream nor the answer to the request has told. */
async function areAccountsConnected(): Promise<boolean> {
  const api = sl(MainApiService);
  const [connections, accounts] = (await launch(Promise.all([api.getConnections(), api.getAccounts()]))) ?? [[], []];
  return accounts.length > 0 && connections.some(({ isUsable }) => isUsable);
}

interface ConnectOptions {
  /** Gives the present connection to the partner broker other tokens, instead of making a new one. */
  isUpdate?: boolean;
  /** New accounts are listed by then, unless the broker takes too long. */
  onConnected: () => void;
  /** The error is null where the stream reports a disconnection. */
  onFailed: (error: CustomHttpError | null) => void;
}

/** Connects the client's accounts. The broker takes the request at once, and tells over its stream how it went. */
export class TradingConnection {
  private readonly notifications = new WebsocketService({ callback: (json) => WebsocketModel.fromJson(json) });
  private listening: Subscription | undefined;
  private isLeft = false;

  connect(request: ConnectionRequest, { isUpdate = false, onConnected, onFailed }: ConnectOptions): void {
    // Race: the client has left while the request was prepared, and it would still go out.
    if (this.notifications.isDisposed) return;
    const channels = ['AccountCreated', 'ConnectionConnected'];
    this.notifications.addEvent(new WebsocketRequest({ event: 'subscribe', channels, result: true }));
    const tell = () => {
      if (!this.isLeft) onConnected();
    };
    const finish = () => {
      this.stop();
      // Changing a connection lists no new accounts.
      if (isUpdate) tell();
      else void launch(this.untilListed(), { resultData: tell, errorData: tell });
    };
    this.listening = this.notifications.getStream().subscribe(({ channel }) => {
      if (channel === (isUpdate ? 'ConnectionConnected' : 'AccountCreated')) finish();
      if (channel === 'ConnectionDisconnected') onFailed(null);
    });
    void launch(this.send(request, isUpdate), {
      resultData: (isConnected) => isConnected && finish(),
      // The answer may fail after the stream has told that the accounts are connected.
      errorDataWithCode: (error) => this.notifications.isDisposed || onFailed(error),
    });
  }

  /** Has to be called at the end: otherwise the stream reconnects after every drop, for ever. */
  close(): void {
    this.isLeft = true;
    this.stop();
  }

  private stop(): void {
    this.listening?.unsubscribe();
    this.notifications.disconnect();
  }

  /** The home page would offer to open an account as long as the broker lists none. */
  private untilListed(): Promise<boolean> {
    tellChange();
    return untilSeen(async () => this.isLeft || (await sl(MainApiService).getAccounts()).length > 0);
  }

  /**
   * Sends the request once the stream is open: sent earlier, the event of success could be missed (race). Does not wait
   * for a stream that fails to open, or takes longer than `LONGEST_OPENING`. Then asks again and again until the
   * accounts are connected, or the client has left.
   */
  private async send(request: ConnectionRequest, isUpdate: boolean): Promise<boolean> {
    await within(LONGEST_OPENING, this.notifications.connectWS());
    if (this.notifications.isDisposed) return false;
    const sending: Promise<unknown> = isUpdate
      ? sl(UpdateConnectionUseCase).execute(request)
      : sl(MainApiService).createConnection(request);
    // An update changes accounts that are connected already: taken for proof, they would turn its refusal into success.
    const isDone = async () => !isUpdate && (await areAccountsConnected());
    let isConnected = (await orFindDone(sending, isDone)) === null;
    while (!isConnected && !this.notifications.isDisposed) {
      await new Promise((resolve) => setTimeout(resolve, BETWEEN_LOOKS));
      isConnected = !this.notifications.isDisposed && (await areAccountsConnected());
    }
    return isConnected && !this.notifications.isDisposed;
  }
}
