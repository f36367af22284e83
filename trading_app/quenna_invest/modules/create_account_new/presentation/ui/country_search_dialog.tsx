import { useState } from 'react';
import { AppSearchTextField } from '~/core/src/common/presentation/fields/app_search_text_field';
import { PickerField } from '~/core/src/common/presentation/fields/picker_field';
import { checkMark } from '~/core/src/common/presentation/sheets/choices_sheet';
import { SearchSheet, showSearchSheet } from '~/core/src/common/presentation/sheets/search_sheet';
import { countryFlagEmoji } from '~/core/src/components/countries/country_flag_emoji';
import { CountryTile } from '~/core/src/components/countries/presentation/ui/country_tile';
import { SearchIcon } from '~/trading_app/core/widgets/search_icon';

/** Names by code. */
type Countries = Readonly<Record<string, string>>;

const WHITE_FLAG = '\u{1F3F3}\uFE0F';

interface CountrySearchDialogProps {
  title: string;
  countries: Countries;
  selectedCode: string;
  onChosen: (code: string) => void;
  onClosed: () => void;
}

function CountrySearchDialog({ title, countries, selectedCode, onChosen, onClosed }: CountrySearchDialogProps) {
  const [search, setSearch] = useState('');
  const query = search.trim().toLowerCase();
  const found = Object.entries(countries)
    .filter(([, name]) => name.toLowerCase().includes(query))
    .sort(([, one], [, other]) => (one < other ? -1 : 1));
  return (
    <SearchSheet
      title={title}
      field={<AppSearchTextField hintText={title} prefixIcon={<SearchIcon />} onChanged={setSearch} />}
      query={query}
      hasFoundNothing={found.length === 0}
      onClosed={onClosed}
    >
      {found.map(([code, name]) => (
        <CountryTile
          key={code}
          flag={countryFlagEmoji(code) || WHITE_FLAG}
          name={name}
          isSelected={code === selectedCode}
          trailing={code === selectedCode && checkMark}
          onTap={() => onChosen(code)}
        />
      ))}
    </SearchSheet>
  );
}

interface VelkorOpenAccountCountryFieldProps {
  /** The code of the chosen country. */
  value: string;
  countries: Countries;
  /** Called on a tap where the countries have not loaded. */
  onReload: () => void;
  hintText: string;
  onChanged: (code: string) => void;
}

export function VelkorOpenAccountCountryField({
  value,
  countries,
  onReload,
  hintText,
  onChanged,
}: VelkorOpenAccountCountryFieldProps) {
  async function choose() {
    if (Object.keys(countries).length === 0) {
      onReload();
      return;
    }
    const list = { title: hintText, countries, selectedCode: value };
    const code = await showSearchSheet<string>((close) => (
      <CountrySearchDialog {...list} onChosen={close} onClosed={() => close()} />
    ));
    if (code) onChanged(code);
  }
  return <PickerField value={countries[value] ?? ''} hintText={hintText} onTap={() => void choose()} />;
}
