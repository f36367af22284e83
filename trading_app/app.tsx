import { RouterView } from '~/platform/router/router_view';
import type { AppRouter } from './navigation/app_router';

export function App({ router }: { router: AppRouter }) {
  return <RouterView router={router} />;
}
