import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { deleteDocuments } from '~/platform/files';
import { followKeyboard } from '~/platform/keyboard';
import { sl } from '~/platform/locator';
import { followMouse } from '~/platform/mouse';
import { reports } from '~/platform/reports';
import { connectBackButton } from '~/platform/router/back_button';
import { preload } from '~/platform/router/preload';
import { loadSettings } from '~/platform/settings';
import { forgetPages } from '~/platform/web_view';
import { App } from './app';
import { Analytics } from './core/logging/analytics';
import { FirebaseMessagingService } from './core/push/firebase_messaging_service';
import { setup } from './di/locator';
import { SettingsBloc } from './modules/profile/presentation/settings/settings_bloc';
import { AppObserver } from './navigation/app_observer';
import { AppRouter } from './navigation/app_router';
import { LaunchAppRoute, LoginRoute, NavBarRoute, OtpRoute, PinCodeRoute, VelkorHomeRoute } from './navigation/routes';

addEventListener('error', ({ error }) => void reports.recordError(error));
addEventListener('unhandledrejection', ({ reason }) => void reports.recordError(reason));

/** What the phone keeps of a client ends with their session. */
function forgetClient(): void {
  reports.setUserId(null);
  void forgetPages();
  void deleteDocuments();
}

async function main(): Promise<void> {
  await loadSettings();
  await setup();
  SessionEnd.stream.subscribe(forgetClient);
  await sl(FirebaseMessagingService).initFCM();
  await sl(SettingsBloc).init();

  const router = sl(AppRouter);
  router.observer = new AppObserver(sl(Analytics));
  await router.replaceAll([LaunchAppRoute()]);
  connectBackButton(router);
  followKeyboard();
  followMouse();
  const onCaughtError = (error: unknown) => void reports.recordError(error);
  createRoot(document.getElementById('pages') as HTMLElement, { onCaughtError }).render(
    <StrictMode>
      <App router={router} />
    </StrictMode>,
  );
  preload(PinCodeRoute, NavBarRoute, VelkorHomeRoute, LoginRoute, OtpRoute);
}

// Not awaited here: the files that a start loads need this one to be finished.
void main();
