import DOMPurify from 'dompurify';
import { type MouseEvent, useMemo } from 'react';
import { openOutside } from '~/platform/open_outside';
import styles from './app_html.module.css';

const rules = {
  // biome-ignore format: a list
  ALLOWED_TAGS: [
    'a', 'b', 'blockquote', 'br', 'caption', 'code', 'div', 'em', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'hr', 'i', 'li',
    'ol', 'p', 'pre', 's', 'small', 'span', 'strong', 'sub', 'sup', 'table', 'tbody', 'td', 'tfoot', 'th', 'thead',
    'tr', 'u', 'ul',
  ],
  ALLOWED_ATTR: ['colspan', 'href', 'rowspan'],
  ALLOWED_URI_REGEXP: /^(?:https?|mailto|tel):/i,
};

function followLink(event: MouseEvent): void {
  const link = (event.target as Element).closest('a');
  if (link === null) return;
  event.preventDefault();
  if (link.href !== '') void openOutside(link.href);
}

/** Text from a server or a setting, with its markup and links. Whatever else it carries stays out. */
export function AppHtml({ html }: { html: string }) {
  const __html = useMemo(() => DOMPurify.sanitize(html, rules), [html]);
  // biome-ignore lint/security/noDangerouslySetInnerHtml: only what the rules allow is left
  return <div className={styles.html} onClickCapture={followLink} dangerouslySetInnerHTML={{ __html }} />;
}
