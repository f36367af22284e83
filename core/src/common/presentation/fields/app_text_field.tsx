import {
  type ComponentProps,
  type CSSProperties,
  type ReactNode,
  type SyntheticEvent,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { AppValidators } from '~/core/src/common/config/validators/app_validators';
import type { InputFormatter } from '~/core/src/common/presentation/formatters/input_formatter';
import { bringIntoSight } from '~/core/src/common/presentation/layout/bring_into_sight';
import styles from './app_text_field.module.css';
import { ClearButton } from './field_button';
import { textEditing } from './text_editing';

/** In milliseconds. An error shown at once would move the button that the user is tapping, and the tap would miss. */
const TAP = 200;

type BrowserProps = 'id' | 'type' | 'readOnly' | 'autoFocus' | 'inputMode' | 'autoComplete' | 'autoCapitalize';

export interface AppTextFieldProps extends Pick<ComponentProps<'input'>, BrowserProps> {
  value: string;
  onChanged?: (text: string) => void;
  /** The field's only caption, and its name for screen readers. */
  hintText: string;
  /** The name for screen readers, where there is no hint. */
  label?: string;
  enabled?: boolean;
  /** Applied in order to every edit. */
  inputFormatters?: readonly InputFormatter[];
  /** What is wrong with a text, or null. By default the field has to be filled in. */
  validator?: (text: string) => string | null;
  validationEnabled?: boolean;
  /** A form checks its fields when `checkValidity` is called on it. A field can do so always, or once it is left. */
  autovalidateMode?: 'disabled' | 'onUserInteraction' | 'always';
  /** Shown whatever the validator says, and scrolled into sight: the button that was tapped may be far below. */
  errorText?: string | null;
  maxLength?: number;
  /** Null lets the field grow with its text. */
  maxLines?: number | null;
  prefixIcon?: ReactNode;
  suffixIcon?: ReactNode;
  /** What the keyboard's done key does. By default it goes to the form's next field. */
  onEditingComplete?: () => void;
  /** Opens the list or page from which the field is filled. The field is a button then, and takes no text. */
  onTap?: () => void;
  /** Another fill, alignment or text style. */
  style?: CSSProperties;
}

/** A filled box to type into, with its error underneath. */
export function AppTextField({
  value,
  onChanged,
  hintText,
  label = hintText,
  enabled = true,
  inputFormatters,
  validator = AppValidators.nullValidator,
  validationEnabled = true,
  autovalidateMode = 'disabled',
  errorText,
  maxLength = 300,
  maxLines = 1,
  prefixIcon,
  suffixIcon,
  onEditingComplete,
  onTap,
  style,
  ...browserProps
}: AppTextFieldProps) {
  const errorId = useId();
  const control = useRef<HTMLInputElement & HTMLTextAreaElement>(null);
  const [isLeft, setLeft] = useState(false);
  const [refused, setRefused] = useState<string | null>(null);

  const complaint = validationEnabled ? validator(value) : null;
  useLayoutEffect(() => control.current?.setCustomValidity(complaint ?? ''));
  const checksItself = { disabled: false, onUserInteraction: isLeft, always: true }[autovalidateMode];
  // What the form refused stays marked until it is edited.
  const isChecked = refused === value || checksItself;
  const error = errorText || (isChecked && complaint);

  const controlProps = {
    ...browserProps,
    ref: control,
    className: styles.control,
    placeholder: hintText,
    disabled: !enabled,
    maxLength,
    onBlur: () => setTimeout(() => setLeft(true), TAP),
    onInvalid(event: SyntheticEvent) {
      event.preventDefault();
      setRefused(value);
    },
    'aria-label': label,
    'aria-invalid': Boolean(error),
    'aria-describedby': error ? errorId : undefined,
    // A button for screen readers: in many web views their click on a text field only opens the keyboard.
    ...(onTap
      ? {
          type: 'button',
          value: value || hintText,
          'aria-label': value === '' ? label : `${label}: ${value}`,
          'data-empty': value === '',
          onClick: onTap,
        }
      : textEditing({ value, onChanged, inputFormatters, onEditingComplete })),
  };

  return (
    <div className={styles.field}>
      <div className={styles.box} style={style}>
        {prefixIcon && <span className={styles.prefix}>{prefixIcon}</span>}
        {maxLines === 1 ? <input {...controlProps} /> : <textarea {...controlProps} rows={maxLines ?? 1} />}
        {suffixIcon && <span className={styles.suffix}>{suffixIcon}</span>}
      </div>
      {error && (
        <p ref={errorText ? bringIntoSight : undefined} id={errorId} className={styles.error} role="alert">
          {error}
        </p>
      )}
    </div>
  );
}

interface ClearableProps extends AppTextFieldProps {
  clearIconColor?: string;
}

/** With a button that empties the field, unless something else stands in its place. */
AppTextField.withClearAll = function ClearableTextField({
  clearIconColor = 'rgb(255 255 255 / 30%)',
  ...field
}: ClearableProps) {
  const { value, onChanged, enabled = true, readOnly = false, suffixIcon } = field;
  const isShown = value !== '' && enabled && !readOnly;
  const clearButton = isShown && <ClearButton color={clearIconColor} onPressed={() => onChanged?.('')} />;
  return <AppTextField {...field} suffixIcon={suffixIcon ?? clearButton} />;
};
