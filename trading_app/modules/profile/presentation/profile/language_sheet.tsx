import { useState } from 'react';
import { CoreL10n, type Language, useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { ChoiceCard } from '~/core/src/common/presentation/buttons/choice_card';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { XLocale } from '~/core/src/extensions/locale_extension';
import { sl } from '~/platform/locator';
import { withLoadingOverlay } from '~/trading_app/core/widgets/loading_overlay';
import { SettingsBloc } from '~/trading_app/modules/profile/presentation/settings/settings_bloc';
import styles from './language_sheet.module.css';

function LanguageSheet({ onSelected }: { onSelected: (language: Language) => void }) {
  const { select } = useMessages();
  const [chosen, setChosen] = useState(CoreL10n.locale);
  const choices = CoreL10n.supportedLocales.map((language) => ({
    title: XLocale.localizedName(language),
    isSelected: language === chosen,
    onPressed: () => setChosen(language),
  }));
  return (
    <div className={styles.sheet}>
      <ChoiceCard choices={choices} />
      <AppButton text={select} onPressed={() => onSelected(chosen)} />
    </div>
  );
}

export async function chooseLanguage(): Promise<void> {
  const options = { constraints: {} };
  const language = await showCustomBottomSheet<Language>((close) => <LanguageSheet onSelected={close} />, options);
  if (language !== undefined) await withLoadingOverlay(sl(SettingsBloc).changeLocale(language));
}
