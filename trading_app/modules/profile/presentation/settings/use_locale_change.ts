import type { Language } from '~/core/generated/l10n';
import { sl } from '~/platform/locator';
import { useReaction } from '~/platform/use_holder';
import { SettingsBloc } from './settings_bloc';

/** Calls `react` once the broker knows of a new language, or could not be told: its texts are then loaded anew. */
export function useLocaleChange(react: (language: Language) => unknown): void {
  useReaction(sl(SettingsBloc), ({ toldLocale }) => toldLocale, react);
}
