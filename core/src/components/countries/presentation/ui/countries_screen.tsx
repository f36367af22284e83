import { CoreL10n, useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { Country } from '~/core/src/common/data/models/country/country';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppSearchTextField } from '~/core/src/common/presentation/fields/app_search_text_field';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { CountriesCubit } from '~/core/src/components/countries/presentation/cubit/countries_cubit';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useStateOf } from '~/platform/use_holder';
import styles from './countries_screen.module.css';
import { CountryTile } from './country_tile';

/** The list from which the country of a phone number is chosen. */
export function CountriesScreen() {
  const { countryOrCode } = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => sl(CountriesCubit));
  const { countries, searchedCountries, searchQuery } = useStateOf(cubit);

  const shown = searchQuery === '' ? countries : searchedCountries;

  function choose(country: Country): void {
    cubit.saveCountry(country);
    void router.pop(country);
  }

  return (
    <div className={styles.page}>
      <DefaultAppBar />
      <div className={styles.search}>
        <AppSearchTextField
          hintText={countryOrCode}
          prefixIcon={
            <Picture path="assets/icons/search.svg" color="var(--text-tertiary)" height="20px" width="20px" />
          }
          onChanged={(text) => cubit.onSearch(text, CoreL10n.locale)}
        />
      </div>
      {/* The key scrolls the list back to its top for each search. */}
      <div key={searchQuery} className={styles.list}>
        <DividerColumn>
          {shown.map((country) => (
            <CountryTile
              key={country.code}
              flag={country.flag}
              name={country.localizedName(CoreL10n.locale)}
              trailing={`+${country.dialCode}`}
              onTap={() => choose(country)}
            />
          ))}
        </DividerColumn>
      </div>
    </div>
  );
}
