import styles from './app_switch.module.css';

interface AppSwitchProps {
  value: boolean;
  onChanged: () => void;
  id?: string;
}

/** Turns something on or off at once. Put it into a `<label>` with what it is for. */
export function AppSwitch({ value, onChanged, id }: AppSwitchProps) {
  return (
    <input
      type="checkbox"
      role="switch"
      id={id}
      className={styles.switch}
      checked={value}
      aria-checked={value}
      onChange={onChanged}
    />
  );
}
