import { expect, it } from 'vitest';
import { type RouteKind, route } from '~/platform/router/route';
import { StackRouter, type TabsRouter } from '~/platform/router/routers';
import type { Analytics } from '~/trading_app/core/logging/analytics';
import { AppObserver } from './app_observer';

const screen = async () => () => null;
const Launch = route('LaunchAppRoute', screen);
const Shell = route('NavBarRoute', screen);
const Home = route('HomeRoute', screen);
const Market = route('MarketRoute', screen);
const Details = route('DetailsRoute', screen);

const entry = ({ page }: Pick<RouteKind, 'page'>) => ({ page });

it('reports replaced pages and every change of the tab, but no pushes', async () => {
  const views: string[] = [];
  const router = new StackRouter([
    entry(Launch),
    { ...entry(Shell), children: [entry(Home), entry(Market)], tabs: () => [Home(), Market()] },
    entry(Details),
  ]);
  router.observer = new AppObserver({ logScreenView: async (name: string) => void views.push(name) } as Analytics);
  await router.replaceAll([Shell()]);
  const tabs = router.top?.inner as TabsRouter;
  for (const index of [1, 0, 0]) await tabs.setActiveIndex(index);
  void router.push(Details());
  await router.pop();
  await router.replace(Launch());
  expect(views).toEqual(['HomeRoute', 'MarketRoute', 'HomeRoute', 'LaunchAppRoute']);
});
