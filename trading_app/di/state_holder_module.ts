import { locator } from '~/platform/locator';
import { SettingsBloc } from '~/trading_app/modules/profile/presentation/settings/settings_bloc';

/** The state that all screens share. It is made when a screen first asks for it, and never closed. */
export function registerStateHolders(): void {
  locator.lazySingleton(SettingsBloc, () => new SettingsBloc());
}
