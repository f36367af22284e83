import { StackRouter } from '~/platform/router/routers';
import { LaunchAppRoute } from './routes';

/** The route table. */
export class AppRouter extends StackRouter {
  constructor() {
    super([{ page: LaunchAppRoute.page, path: '/launch' }]);
  }
}
