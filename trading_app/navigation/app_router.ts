import { sl } from '~/platform/locator';
import type { PageDefinition, RouteEntry } from '~/platform/router/route';
import { StackRouter } from '~/platform/router/routers';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AuthGuard } from './auth_guard';
import { features } from './features';
import { allRoutes, LaunchAppRoute, OnboardingRoute } from './routes';
import { untilLoaded } from './until_loaded';

/** Pages that open before the features have loaded. */
const firstPages: readonly PageDefinition[] = [LaunchAppRoute.page, OnboardingRoute.page];

/** Users who are not signed in are led back to the launch page, unless a route has guards of its own. */
function routeTable(): readonly RouteEntry[] {
  const inner = new Set(allRoutes.flatMap(({ children = [] }) => children));
  const guards = [new AuthGuard(sl(SecureStorage))];
  return allRoutes.filter((route) => route.opensAlone || !inner.has(route)).map((route) => ({ guards, ...route }));
}

export class AppRouter extends StackRouter {
  constructor() {
    super(routeTable());
  }

  override async loadPage(page: PageDefinition): Promise<void> {
    if (!firstPages.includes(page)) await untilLoaded(features.page.load);
    await untilLoaded(() => page.load());
  }
}
