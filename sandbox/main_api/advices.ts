import { empty, type RoutesFor } from '../backend.ts';
import { textIn } from '../languages.ts';
import { itemBy } from '../lookup.ts';
import { page } from '../paging.ts';
import type { Advice, Client } from '../world/client.ts';
import { currencyIds } from '../world/currencies.ts';
import { answerAdvice } from '../world/following.ts';
import { logoOf } from '../world/logos.ts';
import type { World } from '../world/world.ts';

export function writeAdvice(client: Client, advice: Advice) {
  const { portfolio, instrument } = advice;
  const { account, strategy } = portfolio;
  return {
    adviceId: advice.adviceId,
    portfolioId: portfolio.portfolioId,
    status: advice.status,
    buy: advice.buy,
    symbol: instrument.id,
    price: advice.price,
    // No price is shown before the client answers: the advice trades at the market price of that moment.
    displayPrice: advice.status === 'Pending' ? null : advice.price,
    isActive: advice.status === 'Pending' || advice.status === 'Accepted',
    quantity: advice.shares,
    orderType: 'Market',
    timestamp: advice.at,
    validTo: advice.validTo,
    userId: client.userId,
    userLogin: `+${client.phone}`,
    account: account.code,
    accountId: account.accountId,
    strategyId: strategy.strategyId,
    marketName: instrument.market,
    marketCode: instrument.ticker,
    autofollow: portfolio.autofollow,
    currencyId: currencyIds[instrument.currency],
    strategyName: textIn(client.culture, strategy.name),
    userName: client.firstName,
    userLastName: client.lastName,
    size: advice.size,
    symbolName: instrument.name,
    image: logoOf(instrument),
    authorId: strategy.authorId,
    comment: textIn(client.culture, advice.comment),
  };
}

export const adviceRoutes = (world: World): RoutesFor<Client> => ({
  'GET /autofollow/advices': (request, client) =>
    page(
      request,
      client.advices.map((advice) => writeAdvice(client, advice)),
    ),

  'PUT /autofollow/advices/acceptall': (_request, client) => {
    for (const advice of client.advices.filter(({ status }) => status === 'Pending')) {
      answerAdvice(world, client, advice, 'Accepted');
    }
    return empty();
  },

  'PUT /autofollow/advices/:id/accept': ({ params }, client) => {
    answerAdvice(world, client, itemBy(client.advices, 'adviceId', params.id), 'Accepted');
    return empty();
  },

  'PUT /autofollow/advices/:id/decline': ({ params }, client) => {
    answerAdvice(world, client, itemBy(client.advices, 'adviceId', params.id), 'Declined');
    return empty();
  },
});
