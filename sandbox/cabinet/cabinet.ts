import { type Backend, guarded } from '../backend.ts';
import { clientByBearer } from '../credentials.ts';
import type { Faces } from '../faces.ts';
import type { Payments } from '../payments.ts';
import type { World } from '../world/world.ts';
import { cabinetClientRoutes } from './clients.ts';
import { moneyRoutes } from './money.ts';
import { openingRoutes } from './opening.ts';
import { passwordResetRoutes } from './password_reset.ts';
import { profilingRoutes } from './profiling.ts';
import { registrationRoutes } from './registration.ts';
import { serviceRoutes } from './services.ts';

/** The home broker's cabinet: the client's record, money and services. */
export function cabinet(world: World, payments: Payments, faces: Faces): Backend {
  const recognise = world.lag.behind((request) => clientByBearer(world, request));
  return {
    ...passwordResetRoutes(world),
    ...registrationRoutes(world),
    ...guarded(recognise, {
      ...cabinetClientRoutes(world),
      ...openingRoutes(world, faces),
      ...moneyRoutes(world, payments),
      ...serviceRoutes(world),
      ...profilingRoutes(world),
    }),
  };
}
