import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { sl } from '~/platform/locator';
import { connectBackButton } from '~/platform/router/back_button';
import { loadSettings } from '~/platform/settings';
import { App } from './app';
import { setup } from './di/locator';
import { SettingsBloc } from './modules/profile/presentation/settings/settings_bloc';
import { AppRouter } from './navigation/app_router';
import { LaunchAppRoute } from './navigation/routes';

await loadSettings();
await setup();
await sl(SettingsBloc).init();
const router = sl(AppRouter);
await router.replaceAll([LaunchAppRoute()]);
connectBackButton(router);
createRoot(document.getElementById('app') as HTMLElement).render(
  <StrictMode>
    <App router={router} />
  </StrictMode>,
);
