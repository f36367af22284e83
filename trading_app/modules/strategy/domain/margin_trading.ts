import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import type { Id } from '~/platform/numbers';

/**
 * Agreements for which the client has signed for margin trading since they signed in. The broker may take minutes to
 * learn of it: its stale answers would have them sign again.
 */
export const withNewMargin = new Set<Id | null>();
SessionEnd.stream.subscribe(() => withNewMargin.clear());
