import { route } from '~/platform/router/route';

export const LaunchAppRoute = route(
  'LaunchAppRoute',
  async () => (await import('~/trading_app/modules/launch_application/launch_app_screen')).LaunchAppScreen,
);
