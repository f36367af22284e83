import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { PickerField } from '~/core/src/common/presentation/fields/picker_field';
import { SearchSheet, showSearchSheet } from '~/core/src/common/presentation/sheets/search_sheet';
import { useStateOf } from '~/platform/use_holder';
import type { Suggestion } from '~/trading_app/modules/open_account/data/models/suggestion/suggestion_model';
import type {
  AddressName,
  PersonalDataCubit,
} from '~/trading_app/modules/open_account/presentation/cubits/personal_data_cubit';

interface AddressFieldProps {
  name: AddressName;
  cubit: PersonalDataCubit;
  id: string;
  hintText: string;
}

interface AddressSearchProps extends AddressFieldProps {
  onChosen: (address: Suggestion) => void;
  onClosed: () => void;
}

function AddressSearch({ name, cubit, hintText, onChosen, onClosed }: AddressSearchProps) {
  const { chosen, suggestions } = useStateOf(cubit, (state) => state[name]);
  const [query, setQuery] = useState(chosen?.title ?? '');

  function search(text: string) {
    setQuery(text);
    void cubit.searchAddress(name, text);
  }
  const field = (
    <AppTextField.withClearAll
      value={query}
      onChanged={search}
      hintText={hintText}
      validationEnabled={false}
      autoFocus
      autoComplete="off"
    />
  );
  return (
    <SearchSheet
      title={hintText}
      field={field}
      query={query}
      hasFoundNothing={query !== '' && suggestions?.length === 0}
      onClosed={onClosed}
    >
      {suggestions?.map((address) => (
        <AppLineButton
          key={address.title}
          title={address.title}
          backgroundColor="transparent"
          borderRadius={0}
          onPressed={() => onChosen(address)}
        />
      ))}
    </SearchSheet>
  );
}

/** A field for an address, which the client chooses among the partner broker's suggestions. */
export function AddressField(field: AddressFieldProps) {
  const { name, cubit, id, hintText } = field;
  const { noStreet } = useMessages();
  const { passportAddress, sameAddress, [name]: own } = useStateOf(cubit);
  const isSame = name === 'realAddress' && sameAddress;
  const { chosen, error } = isSame ? passportAddress : own;

  async function choose() {
    const address = await showSearchSheet<Suggestion>((close) => (
      <AddressSearch {...field} onChosen={close} onClosed={() => close()} />
    ));
    if (address) cubit.setAddress(name, address);
  }
  return (
    <>
      <PickerField
        id={id}
        value={chosen?.title ?? ''}
        hintText={hintText}
        errorText={isSame && chosen !== null ? null : error}
        enabled={!isSame}
        onTap={() => void choose()}
        onCleared={isSame ? undefined : () => cubit.setAddress(name, null)}
      />
      {!isSame && chosen !== null && !chosen.hasStreet && (
        <AppCheckboxButton
          value={chosen.streetNotRequired}
          onChanged={(streetNotRequired) => cubit.setAddress(name, chosen.copyWith({ streetNotRequired }))}
          label={noStreet}
        />
      )}
    </>
  );
}
