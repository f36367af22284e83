import { type Messages, useMessages } from '~/core/generated/l10n';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppMasks } from '~/core/src/common/presentation/formatters/app_masks';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { PersonalInfoFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/personal_info_form_data';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';
import { VelkorOpenAccountCountryField } from './country_search_dialog';
import {
  FormTextField,
  type TextName,
  VelkorOpenAccountDropdownField,
  VelkorOpenAccountSectionTitle,
} from './velkor_open_account_fields';
import { VelkorOpenAccountButtons, VelkorOpenAccountStepScaffold } from './velkor_open_account_step_scaffold';

const sourcesOfIncome = (messages: Messages) => [
  { value: 'wages', title: messages.velkorOpenAccountIncomeWage },
  { value: 'businessIncome', title: messages.velkorOpenAccountIncomeBusinessIncome },
  { value: 'investmentIncome', title: messages.velkorOpenAccountIncomeInvestmentIncome },
  { value: 'inheritance', title: messages.velkorOpenAccountIncomeInheritance },
  { value: 'other', title: messages.velkorOpenAccountIncomeYourOption },
];

const annualIncomes = (messages: Messages) => [
  { value: 'upto50k', title: messages.velkorOpenAccountIncomeUpto50k },
  { value: 'between50kand500k', title: messages.velkorOpenAccountIncomeBetween50kAnd500k },
  { value: 'between500kand1m', title: messages.velkorOpenAccountIncomeBetween500kAnd1m },
  { value: 'between1mand5m', title: messages.velkorOpenAccountIncomeBetween1mAnd5m },
  { value: 'morethan5m', title: messages.velkorOpenAccountIncomeMoreThan5m },
];

/** Asks where the client lives and works, and where they pay taxes. */
export function VelkorOpenAccountStep3View() {
  const messages = useMessages();
  const cubit = useProvided(VelkorOpenAccountCubit);
  const { personalInfoData, isProfileMade, countries, isLoadingCountries, isLoadingButton } = useStateOf(cubit);
  const form = personalInfoData ?? new PersonalInfoFormData();

  const field = (name: TextName<PersonalInfoFormData>) => ({
    value: form[name],
    onChanged: (text: string) => cubit.editPersonalInfo({ [name]: text }),
  });
  const countryList = { countries, onReload: () => void cubit.loadCountries() };
  const numberField = (name: TextName<PersonalInfoFormData>) =>
    ({ ...field(name), inputMode: 'numeric', inputFormatters: [AppMasks.numbersOnly] }) as const;

  /** The six lines of an address, and its country. */
  const address = (of: 'reg' | 'res') => (
    <>
      <VelkorOpenAccountCountryField
        {...field(`${of}Country`)}
        {...countryList}
        hintText={messages.velkorOpenAccountCountry}
      />
      <FormTextField {...field(`${of}Region`)} hintText={messages.velkorOpenAccountRegion} />
      <FormTextField {...field(`${of}City`)} hintText={messages.velkorOpenAccountCity} />
      <FormTextField {...field(`${of}Street`)} hintText={messages.velkorOpenAccountStreet} />
      <FormTextField {...numberField(`${of}House`)} hintText={messages.velkorOpenAccountHouse} />
      <FormTextField {...numberField(`${of}Apartment`)} hintText={messages.velkorOpenAccountApartmentNumber} />
      <FormTextField {...numberField(`${of}Postal`)} hintText={messages.velkorOpenAccountPostalCode} />
    </>
  );

  return (
    <VelkorOpenAccountStepScaffold
      stepIndex={2}
      title={messages.velkorOpenAccountStage3Title}
      subtitle={messages.velkorOpenAccountFillPersonalInfo}
      isLoading={isLoadingCountries}
      isLocked={isProfileMade}
      button={
        <VelkorOpenAccountButtons
          text={messages.next}
          isLoading={isLoadingButton}
          onPressed={form.isComplete ? () => void cubit.submitPersonalInfo() : undefined}
        />
      }
    >
      <VelkorOpenAccountCountryField
        {...field('citizenship')}
        {...countryList}
        hintText={messages.velkorOpenAccountCitizenship}
      />
      <VelkorOpenAccountSectionTitle text={messages.velkorOpenAccountRegistrationAddress} />
      {address('reg')}
      <AppCheckboxButton
        value={form.isSameAddress}
        onChanged={(isSameAddress) => cubit.editPersonalInfo({ isSameAddress })}
        label={messages.velkorOpenAccountSameAddressCheck}
        style={{ padding: 'calc(8 * var(--h)) 0' }}
      />
      {!form.isSameAddress && (
        <>
          <VelkorOpenAccountSectionTitle text={messages.velkorOpenAccountResidentialAddress} />
          {address('res')}
        </>
      )}
      <VelkorOpenAccountSectionTitle text={messages.velkorOpenAccountJobInfo} />
      <FormTextField
        {...field('placeOfWork')}
        hintText={messages.velkorOpenAccountPlaceOfWork}
        missing={messages.velkorOpenAccountPlaceOfWorkRequired}
      />
      <FormTextField {...field('jobTitle')} hintText={messages.velkorOpenAccountJobTitle} />
      <VelkorOpenAccountDropdownField
        {...field('sourceOfIncome')}
        hintText={messages.velkorOpenAccountSourceOfIncome}
        items={sourcesOfIncome(messages)}
      />
      <VelkorOpenAccountDropdownField
        {...field('annualIncome')}
        hintText={messages.velkorOpenAccountAverageAnnualIncome}
        items={annualIncomes(messages)}
      />
      <VelkorOpenAccountDropdownField
        value={form.isUSTaxResident}
        onChanged={(isUSTaxResident) => cubit.editPersonalInfo({ isUSTaxResident })}
        hintText={messages.velkorOpenAccountUsTaxResident}
        items={[
          { value: false, title: messages.no },
          { value: true, title: messages.yes },
        ]}
      />
      <FormTextField {...field('taxNumber')} hintText={messages.velkorOpenAccountTin} />
      <VelkorOpenAccountCountryField
        {...field('taxResidenceCountry')}
        {...countryList}
        hintText={messages.velkorOpenAccountTaxResidenceCountry}
      />
    </VelkorOpenAccountStepScaffold>
  );
}
