import { type Backend, guarded } from '../backend.ts';
import { clientByBearer } from '../credentials.ts';
import type { Payments } from '../payments.ts';
import type { World } from '../world/world.ts';
import { addressRoutes } from './addresses.ts';
import { agreementRoutes } from './agreements.ts';
import { categorizationRoutes } from './categorization.ts';
import { partnerClientRoutes } from './clients.ts';
import { iisRoutes } from './iis.ts';
import { investmentProfileRoutes } from './investment_profile.ts';
import type { Leads } from './leads.ts';
import { moneyInputRoutes } from './money_input.ts';
import type { OperationBook } from './operation_book.ts';
import { operationRoutes } from './operations.ts';
import { reportRoutes } from './reports.ts';
import { signOnRoutes } from './sign_on.ts';
import { supportRoutes } from './support.ts';

/** The single sign-on of the home broker, which is also the way to the partner broker. */
export function partnerBroker(world: World, payments: Payments, leads: Leads, book: OperationBook): Backend {
  return {
    ...signOnRoutes(world),
    ...leads.routes,
    ...addressRoutes,
    ...guarded((request) => clientByBearer(world, request), {
      ...partnerClientRoutes,
      ...agreementRoutes,
      ...reportRoutes,
      ...operationRoutes(world, payments, book),
      ...iisRoutes(world, book),
      ...categorizationRoutes,
      ...investmentProfileRoutes,
      ...moneyInputRoutes,
      ...supportRoutes,
    }),
  };
}
