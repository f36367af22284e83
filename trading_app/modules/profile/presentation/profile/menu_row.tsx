import type { ComponentProps } from 'react';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import styles from './menu_row.module.css';

interface MenuRowProps {
  /** Its picture below `assets/icons/`, without the ending. */
  icon?: string;
  title: string;
  subtitle?: string | null;
  /** Without it the row takes no taps. */
  onPressed?: (() => void) | false | undefined;
  /** Whether an arrow shows that the row opens something. */
  hasArrow?: boolean;
  id?: string;
}

export function MenuRow({ icon, title, subtitle, onPressed, hasArrow = true, id }: MenuRowProps) {
  const row: Partial<ComponentProps<typeof AppLineButton>> = {
    title,
    subtitles: subtitle && <span className={styles.subtitle}>{subtitle}</span>,
    onPressed: onPressed || undefined,
    ...(id && { id }),
  };
  const isLeading = hasArrow && Boolean(onPressed);
  if (icon === undefined) return <AppLineButton.arrowed {...row} />;
  const leading = <Picture path={`assets/icons/${icon}.svg`} width="100%" height="100%" />;
  const box = { leading, backgroundLeadingColor: 'var(--surface-subtle)' };
  if (isLeading) return <AppLineButton.leadedAndArrowed {...row} {...box} />;
  return <AppLineButton.leaded {...row} {...box} leadingWidth="calc(40 * var(--h))" />;
}
