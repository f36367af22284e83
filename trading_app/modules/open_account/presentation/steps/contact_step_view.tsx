import { useRef, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppValidators } from '~/core/src/common/config/validators/app_validators';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { CloseButtonTextField } from '~/core/src/common/presentation/fields/close_button_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { AppMasks } from '~/core/src/common/presentation/formatters/app_masks';
import { allowOnly } from '~/core/src/common/presentation/formatters/input_formatter';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { OpenAccountStepFrame } from './open_account_step_frame';
import styles from './steps.module.css';

const cyrillic = [allowOnly(/[А-яЁё\s-]/)];
const { nullValidator, emailRuValidator } = AppValidators;

/** Asks who opens the account. */
export function ContactStepView() {
  const messages = useMessages();
  const cubit = useProvided(OpenAccountCubit);
  const { isLoading, phone } = useStateOf(cubit);
  const form = useRef<HTMLFormElement>(null);
  const [typed, setTyped] = useState({});
  const [hasConsented, setConsented] = useState(false);
  const known = { phone: AppMasks.phoneFormatter.maskText(phone ?? '') };
  const contact = { lastName: '', firstName: '', secondName: '', city: '', email: '', ...known, ...typed };

  const field = (name: keyof typeof contact, id: string) => ({
    id: `open_account_screen_contacts_step_${id}_input`,
    value: contact[name],
    onChanged: (text: string) => setTyped({ ...typed, [name]: text }),
    autovalidateMode: 'onUserInteraction' as const,
  });

  function confirm() {
    closeKeyboard();
    if (form.current?.checkValidity()) void cubit.leadConfirm(contact);
    else form.current?.querySelector(':invalid')?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }
  return (
    <OpenAccountStepFrame
      title={messages.contacts}
      subtitle={messages.accountOpeningDetails}
      hidesButtonForKeyboard
      button={
        <AppButton
          id="open_account_screen_contacts_step_continue_button"
          text={messages.confirm}
          isLoading={isLoading}
          onPressed={hasConsented ? confirm : undefined}
        />
      }
    >
      <form ref={form} className={styles.fields}>
        <CloseButtonTextField
          {...field('lastName', 'last_name')}
          hintText={messages.surname}
          inputFormatters={cyrillic}
          validator={nullValidator}
        />
        <CloseButtonTextField
          {...field('firstName', 'first_name')}
          hintText={messages.name}
          inputFormatters={cyrillic}
          validator={nullValidator}
        />
        <CloseButtonTextField
          {...field('secondName', 'middle_name')}
          hintText={messages.middleName}
          inputFormatters={cyrillic}
        />
        <CloseButtonTextField
          {...field('city', 'city')}
          hintText={messages.city}
          inputFormatters={cyrillic}
          validator={nullValidator}
        />
        <CloseButtonTextField
          {...field('phone', 'phone')}
          hintText={messages.phone}
          inputFormatters={[AppMasks.phoneFormatter]}
          inputMode="tel"
          validator={nullValidator}
        />
        <CloseButtonTextField
          {...field('email', 'email')}
          hintText={messages.email}
          inputMode="email"
          autoComplete="email"
          inputFormatters={[AppMasks.noBlanks]}
          validator={emailRuValidator}
        />
        <p className={styles.caption}>{messages.emailRequirements}</p>
      </form>
      <AppCheckboxButton value={hasConsented} onChanged={setConsented} label={messages.consentToDataProcessing} />
    </OpenAccountStepFrame>
  );
}
