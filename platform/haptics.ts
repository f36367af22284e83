import { Haptics, ImpactStyle, NotificationType } from '@capacitor/haptics';

/** Ignores the failure of a device that cannot vibrate. */
function feel(feedback: Promise<void>): void {
  feedback.catch(() => {});
}

/** Feedback that the user feels in the hand. */
export const haptics = {
  light: () => feel(Haptics.impact({ style: ImpactStyle.Light })),
  medium: () => feel(Haptics.impact({ style: ImpactStyle.Medium })),
  success: () => feel(Haptics.notification({ type: NotificationType.Success })),
  alert: () => feel(Haptics.notification({ type: NotificationType.Error })),
};
