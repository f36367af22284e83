import { NoticesView } from '~/core/src/common/presentation/overlays/notices_view';
import { RouterView } from '~/platform/router/router_view';
import { ConnectivityOverlay } from './core/connectivity/connectivity_overlay';
import { LoadingOverlay } from './core/widgets/loading_overlay';
import type { AppRouter } from './navigation/app_router';

/** All pages, and what stands over every one of them. */
export function App({ router }: { router: AppRouter }) {
  return (
    <>
      <RouterView router={router} />
      <ConnectivityOverlay />
      <LoadingOverlay />
      <NoticesView />
    </>
  );
}
