import type { PropsWithChildren, ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import type { Close } from '~/platform/router/modals';
import { showCustomBottomSheet } from './custom_bottom_sheet';
import styles from './search_sheet.module.css';

const HEIGHT = '85%';

interface SearchSheetProps {
  title: string;
  /** Takes what is searched for. */
  field: ReactNode;
  /** Another one scrolls the list back to its top. */
  query: string;
  hasFoundNothing: boolean;
  onClosed: () => void;
}

/** The frame of a sheet in which something is searched for and chosen. */
export function SearchSheet({
  title,
  field,
  query,
  hasFoundNothing,
  onClosed,
  children,
}: PropsWithChildren<SearchSheetProps>) {
  const { close, noResultsFound } = useMessages();
  return (
    <div className={styles.page}>
      <header className={styles.header}>
        <h2 className={styles.title}>{title}</h2>
        <AppIconButton icon="assets/icons/cancel.svg" label={close} onPressed={onClosed} />
      </header>
      <div className={styles.search}>{field}</div>
      <div key={query} className={styles.list}>
        {hasFoundNothing && <p className={styles.none}>{noResultsFound}</p>}
        <DividerColumn>{children}</DividerColumn>
      </div>
    </div>
  );
}

/** Keeps its height whatever is found. Answers like `showCustomBottomSheet`. */
export function showSearchSheet<T>(content: (close: Close<T>) => ReactNode): Promise<T | undefined> {
  return showCustomBottomSheet<T>(content, { constraints: { minHeight: HEIGHT, maxHeight: HEIGHT } });
}
