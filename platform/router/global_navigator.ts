import type { StackRouter } from './routers';

/** The outermost router, for code outside the screens; none while no page is shown. */
export const GlobalNavigator: { router: StackRouter | null } = { router: null };
