/** The tabs, in their order. */
export const navPages = ['home', 'strategy', 'market', 'support', 'profile'] as const;

/** A tab; `none` where none is meant. */
export type NavPage = (typeof navPages)[number] | 'none';
