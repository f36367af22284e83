import type { Language } from '~/core/generated/l10n';
import { sl } from '~/platform/locator';
import { useReaction } from '~/platform/use_holder';
import { SettingsBloc } from './settings_bloc';

/** Calls `react` once the broker knows of a new language, so that its texts can be loaded anew in it. */
export function useLocaleChange(react: (language: Language) => unknown): void {
  useReaction(sl(SettingsBloc), ({ toldLocale }) => toldLocale, react);
}
