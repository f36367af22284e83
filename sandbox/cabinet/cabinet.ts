import { type Backend, guarded } from '../backend.ts';
import { clientByBearer } from '../credentials.ts';
import type { Payments } from '../payments.ts';
import type { World } from '../world/world.ts';
import { cabinetClientRoutes } from './clients.ts';
import { moneyRoutes } from './money.ts';
import { passwordResetRoutes } from './password_reset.ts';
import { serviceRoutes } from './services.ts';

/** The home broker's cabinet: the client's record, money and services. */
export function cabinet(world: World, payments: Payments): Backend {
  return {
    ...passwordResetRoutes(world),
    ...guarded((request) => clientByBearer(world, request), {
      ...cabinetClientRoutes(world),
      ...moneyRoutes(world, payments),
      ...serviceRoutes(world),
    }),
  };
}
