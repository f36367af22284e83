import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { usePages } from '~/core/src/common/presentation/calendar/use_pages';
import styles from './app_tabs.module.css';

interface Tab {
  readonly label: string;
  /** A function gets `goTo`, for content with links to other tabs. */
  readonly content: ReactNode | ((goTo: (index: number) => void) => ReactNode);
  /** Called whenever a movement ends on this tab, and perhaps several times then. */
  readonly onShown?: () => void;
}

interface AppTabsProps {
  tabs: readonly Tab[];
  /** For more tabs than fit beside each other: each is then as wide as its label. */
  isScrollable?: boolean;
  /** Whether the names are shown. */
  hasBar?: boolean;
}

/** Pages beside each other under a bar with their names. They are chosen there, or swiped. */
export function AppTabs({ tabs, isScrollable = false, hasBar = true }: AppTabsProps) {
  const { page, chosen, goTo, view, onScroll, onPointerDown } = usePages(tabs.length, 0, (page) =>
    tabs[page]?.onShown?.(),
  );
  const bar = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const tab = bar.current?.children[chosen] as HTMLElement | undefined;
    if (tab !== undefined)
      bar.current?.scrollTo({ left: tab.offsetLeft + (tab.offsetWidth - bar.current.clientWidth) / 2 });
  }, [chosen]);
  return (
    <div className={styles.tabs}>
      <div
        ref={bar}
        className={`${styles.bar} ${isScrollable ? styles.scrollable : ''}`}
        role="tablist"
        hidden={!hasBar}
      >
        {tabs.map(({ label }, index) => (
          <button
            key={label}
            type="button"
            role="tab"
            className={styles.tab}
            aria-selected={index === chosen}
            onClick={() => goTo(index)}
          >
            {label}
          </button>
        ))}
      </div>
      <div ref={view} className={styles.pages} onScroll={onScroll} onPointerDown={onPointerDown}>
        {tabs.map(({ label, content }, index) => (
          <div key={label} className={styles.page} role="tabpanel" inert={index !== page}>
            {typeof content === 'function' ? content(goTo) : content}
          </div>
        ))}
      </div>
    </div>
  );
}
