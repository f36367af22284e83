import { useEffect, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { haptics } from '~/platform/haptics';
import { AppIconButton } from './app_icon_button';

const SHOWN_AS_COPIED = 3000;

/** Calls `onCopy`, which copies a text, and shows a check mark for a while. */
export function ClipboardButton({ onCopy }: { onCopy: () => void }) {
  const { copy } = useMessages();
  const [isCopied, setCopied] = useState(false);
  useEffect(() => {
    if (!isCopied) return;
    const timer = setTimeout(() => setCopied(false), SHOWN_AS_COPIED);
    return () => clearTimeout(timer);
  }, [isCopied]);

  function onPressed() {
    if (isCopied) return;
    onCopy();
    setCopied(true);
    haptics.medium();
  }
  const icon = isCopied ? 'assets/icons/check.svg' : 'assets/icons/contentCopy.svg';
  return <AppIconButton icon={icon} label={copy} color="var(--text-primary)" onPressed={onPressed} />;
}
