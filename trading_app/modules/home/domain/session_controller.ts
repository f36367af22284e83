import type { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';

const DEFAULT_TIMEOUT = 600;

export class SessionController {
  constructor(private readonly remoteConfig: AppRemoteConfig) {}

  /** Whether the client has been away for too long. Takes the time when they left, in milliseconds. */
  isEndSession(leftAt: number): boolean {
    const timeout = this.remoteConfig.sessionTimeOutDuration || DEFAULT_TIMEOUT;
    return Math.floor((Date.now() - leftAt) / 1000) > timeout;
  }
}
