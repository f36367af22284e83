import { type Backend, guarded } from '../backend.ts';
import { clientByBearer } from '../credentials.ts';
import type { Payments } from '../payments.ts';
import type { World } from '../world/world.ts';
import { agreementRoutes } from './agreements.ts';
import { categorizationRoutes } from './categorization.ts';
import { partnerClientRoutes } from './clients.ts';
import { investmentProfileRoutes } from './investment_profile.ts';
import { moneyInputRoutes } from './money_input.ts';
import { operationRoutes } from './operations.ts';
import { reportRoutes } from './reports.ts';
import { signOnRoutes } from './sign_on.ts';
import { supportRoutes } from './support.ts';

/** The single sign-on of the home broker, which is also the way to the partner broker. */
export function partnerBroker(world: World, payments: Payments): Backend {
  return {
    ...signOnRoutes(world),
    ...guarded((request) => clientByBearer(world, request), {
      ...partnerClientRoutes,
      ...agreementRoutes,
      ...reportRoutes,
      ...operationRoutes(world, payments),
      ...categorizationRoutes,
      ...investmentProfileRoutes,
      ...moneyInputRoutes,
      ...supportRoutes,
    }),
  };
}
