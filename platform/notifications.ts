import { type Channel, LocalNotifications } from '@capacitor/local-notifications';

interface ShownNotification {
  readonly channelId: string;
  readonly title: string | null;
  readonly body: string | null;
  /** Handed to the listener of `onTapped` when the user taps the notification. */
  readonly data: object;
}

/** Notifications that the app shows itself, in a browser too where its user lets it. */
export const notifications = {
  /** Browsers and the oldest phones know no channels. */
  async createChannel(channel: Channel): Promise<void> {
    await LocalNotifications.createChannel(channel).catch(() => {});
  },

  /** Asks the user, unless they have decided before. Ends when they answer, which may take long. */
  async requestPermission(): Promise<void> {
    await LocalNotifications.requestPermissions().catch(() => {});
  },

  async onTapped(handle: (data: object) => void): Promise<void> {
    // Async, since the bridge swallows what a listener throws synchronously, and the failure would not be reported.
    await LocalNotifications.addListener('localNotificationActionPerformed', async ({ notification }) =>
      handle(notification.extra),
    );
  },

  /** Removes all notifications of the app that are still shown, those of the push service too. */
  async clear(): Promise<void> {
    await LocalNotifications.removeAllDeliveredNotifications();
  },

  /** Shows nothing to a user who wants no notifications. */
  async show({ channelId, title, body, data }: ShownNotification): Promise<void> {
    const { value: isAllowed } = await LocalNotifications.areEnabled().catch(() => ({ value: false }));
    if (!isAllowed) return;
    const id = Math.floor(Math.random() * 50_000);
    // Without `largeBody` Android cuts the text off after one line.
    const texts = { title: title ?? '', body: body ?? '', largeBody: body ?? '' };
    await LocalNotifications.schedule({
      notifications: [
        // An exact one would open the phone's settings first, to ask for the right to it.
        { id, channelId, ...texts, smallIcon: 'ic_notification', isExactNotification: false, extra: data },
      ],
    });
  },
};
