import { type ComponentProps, type ComponentType, useEffect, useLayoutEffect, useState } from 'react';
import type { NoticesView } from '~/core/src/common/presentation/overlays/notices_view';
import { sl } from '~/platform/locator';
import { BrokenPage } from '~/platform/router/page_boundary';
import { RouterView } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { useNewDays } from './core/common/use_new_days';
import { ConnectivityOverlay } from './core/connectivity/connectivity_overlay';
import { LoadingOverlay } from './core/widgets/loading_overlay';
import { DataLoadErrorView } from './core/widgets/status_views';
import { SettingsBloc } from './modules/profile/presentation/settings/settings_bloc';
import type { AppRouter } from './navigation/app_router';

/** Loads after the first screen, which shows no banner yet: so the first script stays small. */
function Notices(given: ComponentProps<typeof NoticesView>) {
  const [View, setView] = useState<ComponentType<typeof given> | null>(null);
  useEffect(() => {
    void import('~/core/src/common/presentation/overlays/notices_view').then((loaded) =>
      setView(() => loaded.NoticesView),
    );
  }, []);
  return View && <View {...given} />;
}

/** All pages, and what stands over every one of them. */
export function App({ router }: { router: AppRouter }) {
  const language = useStateOf(sl(SettingsBloc), ({ locale }) => locale);
  useLayoutEffect(() => {
    document.documentElement.lang = language;
  }, [language]);
  useNewDays();
  return (
    <>
      <ConnectivityOverlay>
        <BrokenPage value={DataLoadErrorView}>
          <RouterView router={router} />
        </BrokenPage>
      </ConnectivityOverlay>
      <LoadingOverlay />
      <Notices router={router} />
    </>
  );
}
