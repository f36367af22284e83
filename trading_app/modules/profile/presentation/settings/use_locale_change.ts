import type { Language } from '~/core/generated/l10n';
import { sl } from '~/platform/locator';
import { useReaction } from '~/platform/use_holder';
import { SettingsBloc } from './settings_bloc';

/** Loads anew what the broker has sent in the old language. Before it is told of the new one, that would come again. */
export function useLocaleChange(react: (language: Language) => unknown): void {
  useReaction(sl(SettingsBloc), ({ toldLocale }) => toldLocale, react);
}
