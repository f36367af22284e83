import { useState } from 'react';
import { CoreL10n, type Language, useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppRadioButton } from '~/core/src/common/presentation/buttons/app_radio_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { sl } from '~/platform/locator';
import { XLocale } from '~/trading_app/core/extensions/locale_extension';
import { SettingsBloc } from '~/trading_app/modules/profile/presentation/settings/settings_bloc';
import styles from './language_sheet.module.css';

function LanguageSheet({ onSelected }: { onSelected: (language: Language) => void }) {
  const { select } = useMessages();
  const [chosen, setChosen] = useState(CoreL10n.locale);
  return (
    <div className={styles.sheet}>
      <AppCard>
        <DividerColumn>
          {CoreL10n.supportedLocales.map((language) => (
            <AppLineButton
              key={language}
              leading={<AppRadioButton isSelected={language === chosen} />}
              title={XLocale.localizedName(language)}
              backgroundColor="transparent"
              isSelected={language === chosen}
              onPressed={() => setChosen(language)}
            />
          ))}
        </DividerColumn>
      </AppCard>
      <AppButton text={select} onPressed={() => onSelected(chosen)} />
    </div>
  );
}

export async function chooseLanguage(): Promise<void> {
  const options = { constraints: {} };
  const language = await showCustomBottomSheet<Language>((close) => <LanguageSheet onSelected={close} />, options);
  if (language !== undefined) await sl(SettingsBloc).changeLocale(language);
}
