import { AppMasks } from '~/core/src/common/presentation/formatters/app_masks';
import { AppTextField } from './app_text_field';
import { closeKeyboard } from './text_editing';

interface CodeTextFieldProps {
  value: string;
  onChanged: (code: string) => void;
  hintText: string;
  errorText?: string;
  /** The keyboard closes after so many digits. */
  length?: number;
}

/** Takes the code of a message among other fields. The phone may fill it in. */
export function CodeTextField({ onChanged, length, ...field }: CodeTextFieldProps) {
  function change(code: string) {
    onChanged(code);
    if (code.length === length) closeKeyboard();
  }
  return (
    <AppTextField.withClearAll
      {...field}
      onChanged={change}
      validationEnabled={false}
      inputMode="numeric"
      autoComplete="one-time-code"
      inputFormatters={[length === undefined ? AppMasks.numbersOnly : AppMasks.digits(length)]}
    />
  );
}
