/** How far a screen is with its data. */
export type StateStatus = 'initial' | 'loading' | 'error' | 'success' | 'timeout';

/** What else is known of a failed request. */
export type NetworkStatus = 'timeout';
