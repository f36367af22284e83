import type { Messages } from '~/core/generated/l10n';

/** The look of tags, which come in the client's language. Of several tags, the first entry that fits one counts. */
const looks = [
  { label: 'withMinimumAmount', icon: 'communications7', background: 2 },
  { label: 'bonds', icon: 'finance13', background: 3 },
  { label: 'premium', icon: 'general18', background: 1 },
  { label: 'mostProfitable', icon: 'finance1', background: 4 },
] as const;

/** Further names that the broker has for the tag `withMinimumAmount`. */
const minimumAmounts = ['Նվազագույն գումարով', 'Սկսած նվազագույն գումարից'];

function lookOf(tags: readonly string[], messages: Messages) {
  return looks.find(({ label }) => {
    const names = label === 'withMinimumAmount' ? [messages[label], ...minimumAmounts] : [messages[label]];
    return names.some((name) => tags.includes(name));
  });
}

export function tagIcon(tag: string, messages: Messages): string | null {
  const look = lookOf([tag], messages);
  return look === undefined ? null : `assets/icons/${look.icon}.svg`;
}

export function strategyBackground(tags: readonly string[], messages: Messages): string {
  return `assets/images/velkor_strategy_bg_${lookOf(tags, messages)?.background ?? 4}.svg`;
}
