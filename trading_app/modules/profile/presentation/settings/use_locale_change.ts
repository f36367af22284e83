import type { Language } from '~/core/generated/l10n';
import { sl } from '~/platform/locator';
import { useReaction } from '~/platform/use_holder';
import { SettingsBloc } from './settings_bloc';

/** Acts once the user has chosen another language: what the broker has sent is written in the old one. */
export function useLocaleChange(react: (language: Language) => unknown): void {
  useReaction(sl(SettingsBloc), ({ locale }) => locale, react);
}
