import { useEffect } from 'react';
import { CoreL10n } from '~/core/generated/l10n';
import { lifecycleChanges } from '~/platform/lifecycle';

/** The instant at which today began. It changes with the day, and with the phone's time zone. */
const midnight = () => new Date().setHours(0, 0, 0, 0);

/** Writes all dates anew for a client who comes back on another day, or in another time zone. */
export function useNewDays(): void {
  useEffect(() => {
    let day = midnight();
    const changes = lifecycleChanges.subscribe(() => {
      if (midnight() === day) return;
      day = midnight();
      CoreL10n.renew();
    });
    return () => changes.unsubscribe();
  }, []);
}
