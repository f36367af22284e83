import type { ReactNode } from 'react';
import styles from './app_search_text_field.module.css';
import { closeKeyboard } from './text_editing';

interface AppSearchTextFieldProps {
  onChanged: (text: string) => void;
  hintText: string;
  prefixIcon?: ReactNode;
}

/** The search box above a list. */
export function AppSearchTextField({ onChanged, hintText, prefixIcon }: AppSearchTextFieldProps) {
  return (
    <label className={styles.box}>
      {prefixIcon}
      <input
        type="search"
        enterKeyHint="search"
        autoComplete="off"
        aria-label={hintText}
        placeholder={hintText}
        onChange={({ target }) => onChanged(target.value)}
        onKeyDown={({ key }) => key === 'Enter' && closeKeyboard()}
      />
    </label>
  );
}
