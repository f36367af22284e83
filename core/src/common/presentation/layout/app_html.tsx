import DOMPurify from 'dompurify';
import { type MouseEvent, useMemo } from 'react';
import { openOutside } from '~/platform/open_outside';
import styles from './app_html.module.css';
import { textMarkup } from './text_markup';

interface AppHtmlProps {
  html: string;
  /** By default, links open outside the app. */
  onLinkTap?: (address: string) => void;
}

/** Shows HTML from a server or a setting. Only text markup, links and pictures are left of it. */
export function AppHtml({ html, onLinkTap = (address) => void openOutside(address) }: AppHtmlProps) {
  function followLink(event: MouseEvent): void {
    const link = (event.target as Element).closest('a');
    if (link === null) return;
    event.preventDefault();
    if (link.href !== '') onLinkTap(link.href);
  }

  const __html = useMemo(() => DOMPurify.sanitize(html, textMarkup), [html]);
  // biome-ignore lint/security/noDangerouslySetInnerHtml: only harmless markup is left
  return <div className={styles.html} onClickCapture={followLink} dangerouslySetInnerHTML={{ __html }} />;
}
