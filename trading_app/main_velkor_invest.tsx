import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { connectBackButton } from '~/platform/router/back_button';
import { App } from './app';
import { AppRouter } from './navigation/app_router';
import { LaunchAppRoute } from './navigation/routes';

const router = new AppRouter();
await router.replaceAll([LaunchAppRoute()]);
connectBackButton(router);
createRoot(document.getElementById('app') as HTMLElement).render(
  <StrictMode>
    <App router={router} />
  </StrictMode>,
);
