import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppTextField, type AppTextFieldProps } from './app_text_field';
import { FieldButton } from './field_button';

type TakenProps = 'value' | 'onChanged' | 'hintText' | 'validator' | 'errorText' | 'onEditingComplete';
type BrowserProps = 'id' | 'autoFocus' | 'autoComplete';

/** A password, hidden until its eye is tapped. */
export function PasswordTextField(props: Pick<AppTextFieldProps, TakenProps | BrowserProps>) {
  const { showPassword } = useMessages();
  const [isVisible, setVisible] = useState(false);
  return (
    <AppTextField
      autoComplete="current-password"
      {...props}
      type={isVisible ? 'text' : 'password'}
      autoCapitalize="none"
      validationEnabled={props.validator !== undefined}
      suffixIcon={
        <FieldButton
          label={showPassword}
          icon={`assets/icons/${isVisible ? 'visibility' : 'visibility_off'}.svg`}
          iconSize="calc(20 * var(--f))"
          isPressed={isVisible}
          onPressed={() => setVisible(!isVisible)}
        />
      }
    />
  );
}
