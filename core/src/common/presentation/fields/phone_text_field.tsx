import { useState } from 'react';
import { CoreL10n, useMessages } from '~/core/generated/l10n';
import type { Country } from '~/core/src/common/data/models/country/country';
import { atEnd } from '~/core/src/common/presentation/formatters/input_formatter';
import { PhoneFormatter } from '~/core/src/common/presentation/formatters/phone_formatter';
import { CountriesRoute } from '~/core/src/components/countries/countries_route';
import { CountriesCubit } from '~/core/src/components/countries/presentation/cubit/countries_cubit';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction } from '~/platform/use_holder';
import { ClearButton } from './field_button';
import styles from './phone_text_field.module.css';
import { closeKeyboard, textEditing } from './text_editing';

interface PhoneTextFieldProps {
  /** The number is complete and valid. */
  onPhoneResolved: (text: string, country: Country | null) => void;
  onPhoneReset: () => void;
  id?: string;
}

/** A phone number of any country, which the user picks or the field finds out from the digits. */
export function PhoneTextField({ onPhoneResolved, onPhoneReset, id }: PhoneTextFieldProps) {
  const { countryOrCode, phoneNumber } = useMessages();
  const router = useRouter();
  const countries = useHolder(() => sl(CountriesCubit));
  const [formatter] = useState(() => new PhoneFormatter());
  const [{ text, country }, setPhone] = useState<{ text: string; country: Country | null }>({
    text: '',
    country: null,
  });

  function begin(chosen: Country): void {
    formatter.resolvedCountry = chosen;
    setPhone({ text: `+${chosen.dialCode}`, country: chosen });
  }

  function change(typed: string): void {
    const found = formatter.resolvedCountry;
    setPhone({ text: typed, country: found });
    if (found !== null && found.code !== country?.code) countries.saveCountry(found);
    if (formatter.validRegion(typed) === null) onPhoneReset();
    else onPhoneResolved(typed, found);
  }

  function clear(): void {
    setPhone({ text: '+', country });
    onPhoneReset();
    closeKeyboard();
  }

  async function choose(): Promise<void> {
    const chosen = await router.push(CountriesRoute());
    if (chosen === undefined) return;
    begin(chosen);
    onPhoneReset();
  }

  useReaction(
    countries,
    ({ selectedCounty }) => selectedCounty,
    (selectedCounty, { countries: table }) => {
      formatter.countries = table;
      if (country !== null) return;
      begin(selectedCounty);
      // Race: what was typed before the table had loaded goes behind the country's code.
      const code = `+${selectedCounty.dialCode}`;
      if (text !== '') change(formatter.formatEditUpdate(atEnd(code), atEnd(code + text)).text);
    },
  );

  return (
    <div className={styles.box}>
      <button
        type="button"
        className={styles.country}
        aria-label={`${countryOrCode}: ${country?.localizedName(CoreL10n.locale) ?? ''}`}
        onClick={choose}
      >
        {country?.flag}
      </button>
      <input
        id={id}
        className={styles.number}
        inputMode="tel"
        autoComplete="tel"
        aria-label={phoneNumber}
        placeholder={formatter.placeholder}
        {...textEditing({ value: text, onChanged: change, inputFormatters: [formatter] })}
      />
      <span className={styles.clear}>{/\d/.test(text) && <ClearButton onPressed={clear} />}</span>
    </div>
  );
}
