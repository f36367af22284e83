import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { PickerField } from '~/core/src/common/presentation/fields/picker_field';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { useStateOf } from '~/platform/use_holder';
import type { Suggestion } from '~/trading_app/modules/open_account/data/models/suggestion/suggestion_model';
import type {
  AddressName,
  PersonalDataCubit,
} from '~/trading_app/modules/open_account/presentation/cubits/personal_data_cubit';
import styles from './address_field.module.css';

interface AddressFieldProps {
  /** Which of the client's addresses it is. */
  name: AddressName;
  cubit: PersonalDataCubit;
  id: string;
  hintText: string;
}

const HEIGHT = '85%';

function AddressSearchSheet({
  name,
  cubit,
  hintText,
  onChosen,
}: AddressFieldProps & { onChosen: (address: Suggestion) => void }) {
  const { chosen, suggestions } = useStateOf(cubit, (state) => state[name]);
  const [query, setQuery] = useState(chosen?.title ?? '');

  function search(text: string) {
    setQuery(text);
    void cubit.searchAddress(name, text);
  }
  return (
    <div className={styles.sheet}>
      <h2 className={styles.title}>{hintText}</h2>
      <div className={styles.search}>
        <AppTextField.withClearAll
          value={query}
          onChanged={search}
          hintText={hintText}
          validationEnabled={false}
          autoFocus
          autoComplete="off"
        />
      </div>
      <div className={styles.list}>
        <DividerColumn>
          {suggestions.map((address) => (
            <AppLineButton
              key={address.title}
              title={address.title}
              backgroundColor="transparent"
              borderRadius={0}
              onPressed={() => onChosen(address)}
            />
          ))}
        </DividerColumn>
      </div>
    </div>
  );
}

/** A field for an address that the partner broker knows. */
export function AddressField(field: AddressFieldProps) {
  const { name, cubit, id, hintText } = field;
  const { noStreet } = useMessages();
  const { passportAddress, sameAddress, [name]: own } = useStateOf(cubit);
  const isSame = name === 'realAddress' && sameAddress;
  const { chosen, error } = isSame ? passportAddress : own;

  async function choose() {
    const address = await showCustomBottomSheet<Suggestion>(
      (close) => <AddressSearchSheet {...field} onChosen={close} />,
      { constraints: { minHeight: HEIGHT, maxHeight: HEIGHT } },
    );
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
