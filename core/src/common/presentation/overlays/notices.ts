import type { ReactNode } from 'react';
import { BehaviorSubject } from 'rxjs';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { XString } from '~/core/src/extensions/string_extension';

/** A short message that comes over the screen and leaves by itself. */
export interface Notice {
  readonly key: number;
  /** By `performance.now()`. */
  readonly madeAt: number;
  readonly kind: 'error' | 'success' | 'info' | 'snackBar';
  readonly message: string;
  readonly icon?: ReactNode;
  /** The distance from the bottom, where it isn't the usual one. */
  readonly bottom?: string | undefined;
  /** Whether it belongs to a page that stays on top, such as the PIN lock. All others wait until that has gone. */
  readonly isOnTop?: boolean;
}

/** In the order in which they came. */
export const notices = new BehaviorSubject<readonly Notice[]>([]);
SessionEnd.stream.subscribe(() => notices.next([]));

let noticesMade = 0;

function show(notice: Omit<Notice, 'key' | 'madeAt'>): void {
  const others = notices.value.filter(({ message }) => message !== notice.message);
  notices.next([...others, { ...notice, key: ++noticesMade, madeAt: performance.now() }]);
}

export function removeNotice(key: number): void {
  notices.next(notices.value.filter((notice) => notice.key !== key));
}

/** Says at the bottom of the screen what went wrong. */
export function showOverlayError(message: string): void {
  show({ kind: 'error', message: XString.capitalize(message) });
}

/** The same for a page that stays on top, such as the PIN lock. */
export function showErrorOnTop(message: string): void {
  show({ kind: 'error', message: XString.capitalize(message), isOnTop: true });
}

/** Confirms at the top of the screen that something is done. */
export function showOverlaySuccess(message: string): void {
  show({ kind: 'success', message: XString.capitalize(message) });
}

export function showOverlayInfo(message: string, { icon }: { icon?: ReactNode } = {}): void {
  show({ kind: 'info', message, icon });
}

/** `height` is the distance from the bottom. */
export function showInfoSnackBar(message: string, { height }: { height?: string } = {}): void {
  show({ kind: 'snackBar', message, bottom: height });
}
