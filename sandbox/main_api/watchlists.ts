import { bodyOf, empty, json, type RoutesFor } from '../backend.ts';
import { itemBy } from '../lookup.ts';
import type { Client, Watchlist } from '../world/client.ts';
import { now } from '../world/dates.ts';
import type { World } from '../world/world.ts';

function writeWatchlist(client: Client, { watchlistId, name, symbols, createdAt }: Watchlist) {
  return {
    watchlistId,
    userId: client.userId,
    userLogin: `+${client.phone}`,
    priority: 1,
    name,
    symbols,
    creationDate: createdAt,
    tags: [],
  };
}

const watchlistOf = ({ watchlists }: Client, id: string | undefined) => itemBy(watchlists, 'watchlistId', id);

export const watchlistRoutes = (world: World): RoutesFor<Client> => ({
  'GET /watchlists': (_request, client) => json(client.watchlists.map((one) => writeWatchlist(client, one))),

  'GET /watchlists/:id': ({ params }, client) => json(writeWatchlist(client, watchlistOf(client, params.id))),

  'POST /watchlists': (request, client) => {
    const { name = '', symbols = [] } = bodyOf<Watchlist>(request);
    const watchlist = { watchlistId: world.nextId(), createdAt: now(), name, symbols };
    client.watchlists.push(watchlist);
    return json(writeWatchlist(client, watchlist));
  },

  'PUT /watchlists/:id': (request, client) => {
    const watchlist = watchlistOf(client, request.params.id);
    const { name = watchlist.name, symbols = watchlist.symbols } = bodyOf<Watchlist>(request);
    Object.assign(watchlist, { name, symbols });
    return empty();
  },
});
