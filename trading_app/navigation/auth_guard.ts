import type { RouteGuard } from '~/platform/router/route';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { LaunchAppRoute } from './routes';

/** Keeps the pages of signed-in clients from everybody else. */
export class AuthGuard implements RouteGuard {
  constructor(private readonly storage: SecureStorage) {}

  async onNavigation() {
    return (await this.storage.hasAuthenticatedSession()) ? null : ([LaunchAppRoute()] as const);
  }
}
