import { AppTextField, type AppTextFieldProps } from './app_text_field';
import { ClearButton } from './field_button';
import { closeKeyboard } from './text_editing';

type TakenProps = 'value' | 'onChanged' | 'hintText' | 'validator' | 'autovalidateMode' | 'inputFormatters';
type BrowserProps = 'id' | 'inputMode' | 'autoComplete';

/** A field whose clear button also ends typing. It is checked only by a validator of its own. */
export function CloseButtonTextField(props: Pick<AppTextFieldProps, TakenProps | BrowserProps>) {
  const { value, onChanged, validator } = props;
  function clear(): void {
    onChanged?.('');
    closeKeyboard();
  }
  return (
    <AppTextField
      {...props}
      validationEnabled={validator !== undefined}
      suffixIcon={value !== '' && <ClearButton onPressed={clear} />}
    />
  );
}
