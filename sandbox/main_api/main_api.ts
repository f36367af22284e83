import { type Backend, guarded } from '../backend.ts';
import { clientByApiKey } from '../credentials.ts';
import type { World } from '../world/world.ts';
import { accountRoutes } from './accounts.ts';
import { adviceRoutes } from './advices.ts';
import { clientRoutes } from './client.ts';
import { connectionRoutes } from './connections.ts';
import { marketDataRoutes } from './market_data.ts';
import { orderRoutes } from './orders.ts';
import { portfolioRoutes } from './portfolios.ts';
import { priceAlertRoutes } from './price_alerts.ts';
import { strategyRoutes } from './strategies.ts';
import { watchlistRoutes } from './watchlists.ts';

/** The home broker's own API, for clients who have signed in. */
export function mainApi(world: World): Backend {
  const recognise = world.lag.behind(({ headers }) => clientByApiKey(world, headers['api-key']));
  return guarded(recognise, {
    ...accountRoutes(world),
    ...orderRoutes(world),
    ...portfolioRoutes(world),
    ...connectionRoutes(world),
    ...marketDataRoutes(world),
    ...priceAlertRoutes(world),
    ...watchlistRoutes(world),
    ...strategyRoutes,
    ...adviceRoutes(world),
    ...clientRoutes(world),
  });
}
