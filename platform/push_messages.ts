import { Capacitor, registerPlugin } from '@capacitor/core';
import { PushNotifications } from '@capacitor/push-notifications';
import { firstValueFrom, Subject } from 'rxjs';
import { decodeJson } from './json';
import { settings } from './settings';
import { openSocket } from './socket';
import { within } from './within';

export interface PushMessage {
  /** What the message tells the app. */
  readonly data: object;
  /** What it tells the user. */
  readonly title: string | null;
  readonly body: string | null;
}

export interface PushListener {
  /** While the app is in use. The phone shows nothing by itself then. */
  onReceived(message: PushMessage): Promise<void>;
  /** The user tapped a notification that the phone showed, perhaps before the app was started. */
  onTapped(data: object): Promise<void>;
}

interface StreamedMessage extends Partial<PushMessage> {
  /** Whether it counts as a notification that the user tapped. */
  readonly tap?: boolean;
}

/** On the phone `platform/android/PushServicePlugin.java`. */
const plugin = registerPlugin<{ isAvailable(): Promise<{ isAvailable: boolean }> }>('PushService');

/** A browser receives the messages over a stream, where the deployment has one. */
function listenToStream({ onReceived, onTapped }: PushListener): void {
  const { pushStreamUrl } = settings();
  if (pushStreamUrl === null) return;
  openSocket(pushStreamUrl).onmessage = (frame) => {
    const { data = {}, title = null, body = null, tap } = decodeJson(frame.data) as StreamedMessage;
    void (tap ? onTapped(data) : onReceived({ data, title, body }));
  };
}

/** What the service says to each registration. */
const registrations = new Subject<{ readonly token: string } | { readonly error: string }>();

/** Has to be called before the first `pushToken`. */
export async function listenToPushMessages(listener: PushListener): Promise<void> {
  if (!Capacitor.isNativePlatform()) {
    listenToStream(listener);
    return;
  }
  // Async, since the bridge swallows what a listener throws synchronously, and the failure would not be reported.
  await PushNotifications.addListener('pushNotificationReceived', async ({ data, title = null, body = null }) => {
    // Some messages arrive here while the app is in the background, too.
    if (!document.hidden) await listener.onReceived({ data, title, body });
  });
  await PushNotifications.addListener('pushNotificationActionPerformed', async ({ notification }) =>
    listener.onTapped(notification.data),
  );
  // Never removed: the bridge would keep an event without a listener, and hand its stale token to the next one.
  await PushNotifications.addListener('registration', ({ value }) => registrations.next({ token: value }));
  await PushNotifications.addListener('registrationError', ({ error }) => registrations.next({ error }));
}

/** In milliseconds, for a service that may not answer at all, as where its servers cannot be reached. */
const LONGEST_WAIT = 3000;

/** The phone's address for push messages; null where it has no service for them, or one that takes too long. */
export async function pushToken(): Promise<string | null> {
  if (!Capacitor.isNativePlatform() || !(await plugin.isAvailable()).isAvailable) return null;
  const answer = within(LONGEST_WAIT, firstValueFrom(registrations), null);
  await PushNotifications.register();
  const registration = await answer;
  if (registration !== null && 'error' in registration) throw new Error(registration.error);
  return registration?.token ?? null;
}

/** Gives up the phone's address for push messages, so that none arrives any more. */
export async function forgetPushToken(): Promise<void> {
  if (Capacitor.isNativePlatform() && (await plugin.isAvailable()).isAvailable) await PushNotifications.unregister();
}
