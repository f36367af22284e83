import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { PickerField } from '~/core/src/common/presentation/fields/picker_field';
import { ErrorText } from '~/core/src/common/presentation/layout/error_text';
import { showChoices } from '~/core/src/common/presentation/sheets/choices_sheet';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { useStay } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { VelkorAddBankDetailsCubit } from '~/trading_app/quenna_invest/modules/add_bank_details/presentation/cubit/add_bank_details_cubit';
import type { ClientModel } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import type { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import styles from './add_bank_details_bottom_sheet.module.css';

interface AddBankDetailsBottomSheetProps {
  client: ClientModel;
  /** Codes of the currencies that an account can have. */
  currencies: readonly string[];
  onAdded: (currency: string | null) => void;
}

function AddBankDetailsBottomSheet({ client, currencies, onAdded }: AddBankDetailsBottomSheetProps) {
  const messages = useMessages();
  const cubit = useHolder(() => new VelkorAddBankDetailsCubit(client.clientId));
  const { selectedBank, selectedCurrency, loading, ...state } = useStateOf(cubit);
  const [account, setAccount] = useState('');
  const [fullName, setFullName] = useState(client.person.fullName);
  // If the sheet closed now, the page would not learn of the new account, and the client would add it again.
  useStay(state.isAdding);
  useReaction(
    cubit,
    ({ success }) => success,
    (_, added) => onAdded(added.selectedCurrency),
  );

  async function chooseBank() {
    if (cubit.state.banks.length === 0) await cubit.loadBanks();
    const { banks } = cubit.state;
    if (cubit.isClosed || banks.length === 0) return;
    const choices = banks.map((bank) => ({ value: bank, title: bank.name, subtitle: bank.bic }));
    const chosen = await showChoices(choices, { isSelected: ({ bankId }) => bankId === selectedBank?.bankId });
    if (chosen) cubit.selectBank(chosen);
  }

  async function chooseCurrency() {
    const choices = currencies.map((code) => ({ value: code, title: code }));
    const chosen = await showChoices(choices, { isSelected: (code) => code === selectedCurrency });
    if (chosen) cubit.selectCurrency(chosen);
  }

  const field = { enabled: !loading, validationEnabled: false };
  return (
    <div className={styles.form}>
      <h2 className={styles.title}>{messages.addBankDetails}</h2>
      <PickerField
        enabled={!loading}
        value={selectedBank?.name ?? ''}
        hintText={messages.selectBank}
        errorText={state.bankError}
        onTap={() => void chooseBank()}
      />
      <PickerField
        enabled={!loading}
        value={selectedCurrency ?? ''}
        hintText={messages.selectAccountCurrency}
        errorText={state.currencyError}
        onTap={() => void chooseCurrency()}
      />
      <AppTextField
        {...field}
        value={account}
        onChanged={setAccount}
        hintText={messages.enterAccountNumber}
        errorText={state.accountNumberError}
      />
      <AppTextField
        {...field}
        value={fullName}
        onChanged={setFullName}
        hintText={messages.enterFullName}
        autoCapitalize="words"
        errorText={state.fullNameError}
      />
      <ErrorText text={state.error} />
      <AppButton
        text={messages.toAdd}
        isLoading={loading}
        onPressed={() => void cubit.addBankDetails(account, fullName)}
      />
    </div>
  );
}

/** Lets the client add a bank account. Answers with its currency, or with null where they add none. */
export async function showAddBankDetails(
  client: ClientModel,
  assets: readonly CurrencyAsset[],
): Promise<string | null> {
  const codes = assets.map(({ code }) => code.trim().toUpperCase()).filter((code) => code !== '');
  const currency = await showCustomBottomSheet<string | null>((close) => (
    <AddBankDetailsBottomSheet client={client} currencies={[...new Set(codes)]} onAdded={close} />
  ));
  return currency ?? null;
}
