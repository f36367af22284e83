import type { ReactNode } from 'react';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import styles from './pager.module.css';
import type { Pages } from './use_pages';

interface PagerProps {
  pages: Pages;
  children: (page: number) => ReactNode;
}

/** Shows pages that the finger can move. Only the one in sight and its neighbours are drawn. */
export function Pager({ pages, children }: PagerProps) {
  const { count, page, view, onScroll, onPointerDown } = pages;
  return (
    <div ref={view} className={styles.pager} onScroll={onScroll} onPointerDown={onPointerDown}>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a page is its number
        <div key={index} className={styles.page} inert={index !== page}>
          {Math.abs(index - page) <= 1 && children(index)}
        </div>
      ))}
    </div>
  );
}

interface PageButtonProps {
  pages: Pages;
  /** How many pages it moves on; back when negative. */
  by: number;
  icon: string;
  label: string;
}

/** Moves the pages by a tap. Disabled at their end. */
export function PageButton({ pages, by, icon, label }: PageButtonProps) {
  const isAtEnd = pages.chosen === (by < 0 ? 0 : pages.count - 1);
  return <AppIconButton icon={icon} label={label} onPressed={isAtEnd ? undefined : () => pages.move(by)} />;
}
