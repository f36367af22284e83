import type { Country } from '~/core/src/common/data/models/country/country';
import { route } from '~/platform/router/route';

/** Lets the user choose a country, and is popped with it. */
export const CountriesRoute = route<Record<never, never>, Country>(
  'CountriesRoute',
  async () => (await import('./presentation/ui/countries_screen')).CountriesScreen,
  { guards: [] },
);
