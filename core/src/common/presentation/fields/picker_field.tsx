import { Picture } from '~/core/src/common/config/assets/picture';
import { AppTextField, type AppTextFieldProps } from './app_text_field';
import { ClearButton } from './field_button';

const arrow = (
  <Picture path="assets/icons/keyboard_arrow_down.svg" color="var(--text-tertiary)" width="20px" height="20px" />
);

type TakenProps = 'id' | 'value' | 'hintText' | 'errorText' | 'enabled' | 'style';

interface PickerFieldProps extends Pick<AppTextFieldProps, TakenProps> {
  /** Opens the list or page from which the value is chosen. */
  onTap: () => void;
  /** With it, what was chosen can be taken back. */
  onCleared?: (() => void) | undefined;
}

/** A field that is filled by choosing, not by typing. */
export function PickerField({ onCleared, ...field }: PickerFieldProps) {
  const icon = field.value !== '' && onCleared ? <ClearButton onPressed={onCleared} /> : arrow;
  return <AppTextField {...field} validationEnabled={false} suffixIcon={icon} />;
}
