import { useEffect } from 'react';
import { useRouter } from '~/platform/router/router_view';

/** Closes a page that was opened without an account. */
export function GoBack() {
  const router = useRouter();
  useEffect(() => void router.pop(), [router]);
  return null;
}
