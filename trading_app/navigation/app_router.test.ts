import { beforeEach, expect, it, vi } from 'vitest';
import { locator } from '~/platform/locator';
import { PageDefinition, type RouteValue } from '~/platform/router/route';
import { settle } from '~/platform/testing/settle';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AppRouter } from './app_router';
import { features } from './features';
import { LoginRoute, OrdersRoute, VelkorOpenAccountFlowRoute, VelkorTopUpRequisitesRoute } from './routes';

let isSignedIn: boolean;

beforeEach(() => {
  vi.spyOn(PageDefinition.prototype, 'load').mockResolvedValue();
  vi.spyOn(features.page, 'load').mockResolvedValue();
  locator.standIn(SecureStorage, { hasAuthenticatedSession: async () => isSignedIn });
});

async function shown(route: RouteValue): Promise<string | undefined> {
  const router = new AppRouter();
  void router.push(route);
  await settle();
  return router.shown.at(-1)?.name;
}

it('leads users who are not signed in from the pages of clients back to the launch page', async () => {
  const pages = [LoginRoute(), VelkorOpenAccountFlowRoute(), OrdersRoute(), VelkorTopUpRequisitesRoute()];
  isSignedIn = true;
  expect(await Promise.all(pages.map(shown))).toEqual(pages.map(({ name }) => name));
  isSignedIn = false;
  const [login, openAccount] = pages.map(({ name }) => name);
  expect(await Promise.all(pages.map(shown))).toEqual([login, openAccount, 'LaunchAppRoute', 'LaunchAppRoute']);
});
