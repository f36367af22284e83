import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { CoreL10n } from '~/core/generated/l10n';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { deleteDocuments, deletePhotos } from '~/platform/files';
import { followKeyboard } from '~/platform/keyboard';
import { sl } from '~/platform/locator';
import { followMouse } from '~/platform/mouse';
import { reports } from '~/platform/reports';
import { connectBackButton } from '~/platform/router/back_button';
import { loadSettings } from '~/platform/settings';
import { forgetPages } from '~/platform/web_view';
import { unknownWords } from '~/platform/wire_enum';
import { App } from './app';
import { Analytics } from './core/logging/analytics';
import { AppRemoteConfig } from './core/remote_config/app_remote_config';
import { SecureStorage } from './core/storage/secure_storage';
import { setup } from './di/locator';
import { SettingsBloc } from './modules/profile/presentation/settings/settings_bloc';
import { AppObserver } from './navigation/app_observer';
import { AppRouter } from './navigation/app_router';
import { LaunchAppRoute } from './navigation/routes';

addEventListener('error', ({ error }) => void reports.recordError(error));
addEventListener('unhandledrejection', ({ reason }) => void reports.recordError(reason));
unknownWords.subscribe((word) => void reports.recordError(word));

/** What the phone keeps of a client ends with their session. */
function forgetClient(): void {
  reports.setUserId(null);
  void forgetPages();
  void deleteDocuments();
  // The chat's page has the camera take some, too.
  void deletePhotos();
}

/**
 * Signs a client out who has no PIN, and so cannot go on: they left before choosing one, or the phone has lost their
 * secrets. Without this, their documents and cookies would stay on the phone.
 */
async function endLostSession(): Promise<void> {
  const storage = sl(SecureStorage);
  try {
    if ((await storage.getPinCode()) === null) await storage.deleteAll();
  } catch (error) {
    void reports.recordError(error);
  }
}

/** Without this, texts appear in another font first, and jump when their own has loaded. */
function loadFonts(pages: HTMLElement): void {
  const family = getComputedStyle(pages).getPropertyValue('--font');
  // Manrope has files for each alphabet: the Latin one is needed in every language. The Armenian font loads in any case.
  const letters = `A${CoreL10n.current.toLogin}`;
  for (const weight of [400, 500, 600, 700]) void document.fonts.load(`${weight} 1em ${family}`, letters);
}

async function main(): Promise<void> {
  await setup();
  SessionEnd.stream.subscribe(forgetClient);
  await Promise.all([sl(SettingsBloc).init(), loadSettings()]);

  const router = sl(AppRouter);
  router.observer = new AppObserver(sl(Analytics));
  await router.replaceAll([LaunchAppRoute()]);
  connectBackButton(router);
  followKeyboard();
  followMouse();
  const onCaughtError = (error: unknown) => void reports.recordError(error);
  const pages = document.getElementById('pages') as HTMLElement;
  createRoot(pages, { onCaughtError }).render(
    <StrictMode>
      <App router={router} />
    </StrictMode>,
  );
  sl(AppRemoteConfig).init().catch(reports.recordError);
  loadFonts(pages);
  // Left over where the phone has ended the app while the camera took a picture of a passport.
  void deletePhotos();
  // After the first screen, which this would delay: opening the secure store takes time.
  void endLostSession();
}

// Not awaited here: the files that it loads import this one, and each would wait for the other (deadlock).
void main();
