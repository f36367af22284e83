import type { CSSProperties, ReactNode } from 'react';

const links = /\[([^\]]+)\]\((https?:\/\/[^)]+)\)|(https?:\/\/\S+)/g;

interface MultiLinkedTextProps {
  /** Links stand in it as "[label](address)" or as the bare address. */
  text: string;
  style?: CSSProperties;
  onLinkTap: (address: string) => void;
}

export function MultiLinkedText({ text, style, onLinkTap }: MultiLinkedTextProps) {
  const parts: ReactNode[] = [];
  let end = 0;
  for (const { 0: found, 1: label, 2: labelled, 3: bare, index } of text.matchAll(links)) {
    const address = labelled ?? bare ?? '';
    parts.push(
      text.slice(end, index),
      <a
        key={index}
        href={address}
        onClick={(event) => {
          event.preventDefault();
          onLinkTap(address);
        }}
      >
        {label ?? address}
      </a>,
    );
    end = index + found.length;
  }
  return (
    <span style={{ overflowWrap: 'anywhere', ...style }}>
      {parts}
      {text.slice(end)}
    </span>
  );
}
