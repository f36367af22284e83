import { Picture } from '~/core/src/common/config/assets/picture';
import { AppTextField, type AppTextFieldProps } from './app_text_field';

const arrow = (
  <Picture path="assets/icons/keyboard_arrow_down.svg" color="var(--text-tertiary)" width="20px" height="20px" />
);

interface PickerFieldProps extends Pick<AppTextFieldProps, 'value' | 'hintText' | 'errorText' | 'enabled'> {
  /** Opens what the value is chosen from. */
  onTap: () => void;
}

/** A field that is filled by choosing, not by typing. */
export function PickerField(field: PickerFieldProps) {
  return <AppTextField {...field} readOnly validationEnabled={false} suffixIcon={arrow} />;
}
