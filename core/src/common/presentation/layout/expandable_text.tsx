import { useLayoutEffect, useRef, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import styles from './expandable_text.module.css';

interface ExpandableTextProps {
  text: string;
  /** How many lines are shown at first. */
  lines: number;
  /** The name by which automated checks find the button. */
  id?: string;
}

/** A text that is cut when it is long, with a button that shows the rest. */
export function ExpandableText({ text, lines, id }: ExpandableTextProps) {
  const { assetReadMore, assetCollapse } = useMessages();
  const paragraph = useRef<HTMLParagraphElement>(null);
  const [isExpanded, setExpanded] = useState(false);
  const [isCut, setCut] = useState(false);
  useLayoutEffect(() => {
    const { scrollHeight = 0, clientHeight = 0 } = paragraph.current ?? {};
    // Letters may reach a little below the last line.
    if (!isExpanded) setCut(scrollHeight > clientHeight + 4);
  });
  return (
    <>
      <p ref={paragraph} className={styles.text} style={{ '--lines': isExpanded ? 'none' : lines }}>
        {text}
      </p>
      {isCut && (
        <AppTextButton
          id={id}
          text={isExpanded ? assetCollapse : assetReadMore}
          onPressed={() => setExpanded(!isExpanded)}
        />
      )}
    </>
  );
}
