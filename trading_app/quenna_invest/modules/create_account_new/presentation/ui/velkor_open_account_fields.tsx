import type { ComponentProps } from 'react';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { PickerField } from '~/core/src/common/presentation/fields/picker_field';
import { type Choice, showChoices } from '~/core/src/common/presentation/sheets/choices_sheet';
import styles from './velkor_open_account_fields.module.css';

/** The names of those fields of a form that hold text. */
export type TextName<Form> = { [Name in keyof Form]: Form[Name] extends string ? Name : never }[keyof Form];

interface FormTextFieldProps extends ComponentProps<typeof AppTextField> {
  /** The error under the field once it was left empty. */
  missing?: string;
}

export function FormTextField({ missing, ...field }: FormTextFieldProps) {
  return (
    <AppTextField.withClearAll
      autoCapitalize="sentences"
      autovalidateMode="onUserInteraction"
      validator={(text) => (missing && text.trim() === '' ? missing : null)}
      {...field}
    />
  );
}

interface VelkorOpenAccountDropdownFieldProps<T> {
  value: T | null;
  items: readonly Choice<T>[];
  /** Also the title of the list. */
  hintText: string;
  onChanged: (value: T) => void;
}

/** A field for one of a few answers. */
export function VelkorOpenAccountDropdownField<T>({
  value,
  items,
  hintText,
  onChanged,
}: VelkorOpenAccountDropdownFieldProps<T>) {
  async function choose() {
    const chosen = await showChoices(items, { title: hintText, isSelected: (item) => item === value });
    if (chosen !== undefined) onChanged(chosen);
  }
  const label = items.find((item) => item.value === value)?.title ?? '';
  return <PickerField value={label} hintText={hintText} onTap={() => void choose()} />;
}

export function VelkorOpenAccountSectionTitle({ text }: { text: string }) {
  return <h3 className={styles.sectionTitle}>{text}</h3>;
}
