import { useMessages } from '~/core/generated/l10n';
import { AppValidators } from '~/core/src/common/config/validators/app_validators';
import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppRadioButton } from '~/core/src/common/presentation/buttons/app_radio_button';
import { yearsFromToday } from '~/core/src/common/presentation/calendar/month_calendar';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { CloseButtonTextField } from '~/core/src/common/presentation/fields/close_button_text_field';
import { AppMasks } from '~/core/src/common/presentation/formatters/app_masks';
import { allowOnly } from '~/core/src/common/presentation/formatters/input_formatter';
import { askQuestion } from '~/core/src/common/presentation/sheets/question_dialog';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XString } from '~/core/src/extensions/string_extension';
import { useRouter } from '~/platform/router/router_view';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { DateField, earliest } from '~/trading_app/core/widgets/date_field';
import { LeadConfirmations } from '~/trading_app/modules/open_account/domain/lead_confirmations';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { OpenAccountEmailOtpRoute } from '~/trading_app/navigation/routes';
import { AddressField } from './address_field';
import { OpenAccountStepFrame } from './open_account_step_frame';
import styles from './steps.module.css';

const INN_LENGTH = 12;
const birthPlaceSigns = [allowOnly(/[А-яЁё0-9\s\-.]/)];
const idOf = (control: string) => `open_account_screen_personal_data_step_${control}`;

/** Asks what the state services do not tell. */
export function PersonalDataStepView() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useProvided(OpenAccountCubit);
  const { personal } = cubit;
  const { isLoading, uid } = useStateOf(cubit);
  const { isMale, birthDate, birthPlace, inn, email, isEmailVerified, sameAddress, isPersonalDataReady } =
    useStateOf(personal);
  const adult = yearsFromToday(-18);

  function confirmEmail() {
    const { emailConfirmation: title, emailConfirmationInstructions } = messages;
    const page = OpenAccountEmailOtpRoute({
      confirmation: new LeadConfirmations(uid).email(email),
      title,
      subtitle: emailConfirmationInstructions(email),
      backButtonId: idOf('confirm_email_modal_back_button'),
      inputId: idOf('confirm_email_modal_otp_input'),
      onConfirmed: (otp) => {
        personal.emailVerified();
        void otp.pop();
      },
    });
    void router.push(page);
  }

  async function proceed() {
    if (!personal.checkAddresses()) return;
    const { attention, checkAddressCorrectness, remoteServiceUnavailableWithErrors, understand } = messages;
    const answer = await askQuestion({
      title: attention,
      text: `${checkAddressCorrectness}\n\n${remoteServiceUnavailableWithErrors}`,
      answers: { understand },
      ids: { understand: idOf('confirm_address_modal_ok_button') },
    });
    if (answer) cubit.nextPage();
  }

  const gender = (title: string, isChosen: boolean, value: boolean) => (
    <AppLineButton
      title={title}
      leading={<AppRadioButton isSelected={isChosen} />}
      isSelected={isChosen}
      onPressed={() => personal.edit({ isMale: value })}
    />
  );
  return (
    <OpenAccountStepFrame
      title={messages.personalDataEntry}
      hidesButtonForKeyboard
      button={
        <AppButton
          id={idOf('continue_button')}
          text={messages.toContinue}
          isLoading={isLoading}
          onPressed={isPersonalDataReady ? () => void proceed() : undefined}
        />
      }
    >
      <DateField
        id={idOf('dob_input')}
        value={birthDate === null ? '' : XDateTime.formatDate(birthDate)}
        format="dd.MM.yyyy"
        hintText={messages.dateOfBirth}
        minDate={earliest}
        maxDate={adult}
        initialDate={adult}
        onChanged={(date) => personal.edit({ birthDate: NetworkParser.parseDate(date) })}
        onCleared={() => personal.edit({ birthDate: null })}
      />
      <CloseButtonTextField
        id={idOf('birth_place_input')}
        value={birthPlace}
        onChanged={(text) => personal.edit({ birthPlace: text })}
        hintText={messages.birthPlaceAsInPassport}
        inputFormatters={birthPlaceSigns}
      />
      <div className={styles.choices}>
        {gender(messages.male, isMale, true)}
        {gender(messages.female, !isMale, false)}
      </div>
      <CloseButtonTextField
        id={idOf('inn_input')}
        value={inn}
        onChanged={(text) => personal.edit({ inn: text })}
        hintText={messages.taxpayerId}
        inputMode="numeric"
        inputFormatters={[AppMasks.digits(INN_LENGTH)]}
        autovalidateMode="onUserInteraction"
        validator={(text) => (text.length === INN_LENGTH ? null : messages.invalidFormat)}
      />
      <AddressField
        name="passportAddress"
        cubit={personal}
        id={idOf('passport_address_input')}
        hintText={messages.registrationAddressAsInPassport}
      />
      <AddressField
        name="realAddress"
        cubit={personal}
        id={idOf('actual_address_input')}
        hintText={messages.actualAddress}
      />
      <AppCheckboxButton
        value={sameAddress}
        onChanged={(isSame) => personal.setSameAddress(isSame)}
        label={messages.matchesRegistrationAddress}
      />
      <AppTextField.withClearAll
        id={idOf('email_input')}
        value={email}
        onChanged={(text) => personal.setEmail(text)}
        hintText={messages.email}
        enabled={!isEmailVerified}
        inputMode="email"
        autoComplete="email"
        inputFormatters={[AppMasks.noBlanks]}
        validationEnabled={false}
        errorText={isEmailVerified ? null : AppValidators.emailRuValidator(email)}
      />
      <p className={styles.caption}>{isEmailVerified ? messages.emailConfirmed : messages.emailNotConfirmed}</p>
      {!isEmailVerified && (
        <AppButton
          id={idOf('confirm_email_button')}
          text={messages.confirmEmail}
          look="tonal"
          onPressed={XString.isValidRuEmail(email) ? confirmEmail : undefined}
        />
      )}
    </OpenAccountStepFrame>
  );
}
