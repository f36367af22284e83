import { useEffect } from 'react';
import { useRouter } from '~/platform/router/router_view';

/** Leaves a page that was opened without what it is about. */
export function GoBack() {
  const router = useRouter();
  useEffect(() => void router.pop(), [router]);
  return null;
}
