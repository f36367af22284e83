import { Preferences } from '@capacitor/preferences';

/** What the app stores unencrypted, so no secrets: in the phone's preferences, or a browser's local storage. */
export const preferences = {
  async getText(key: string): Promise<string | null> {
    return (await Preferences.get({ key })).value;
  },

  setText(key: string, value: string): Promise<void> {
    return Preferences.set({ key, value });
  },

  remove(key: string): Promise<void> {
    return Preferences.remove({ key });
  },

  /** False until it is set. */
  async getFlag(key: string): Promise<boolean> {
    return (await preferences.getText(key)) === 'true';
  },

  setFlag(key: string, value: boolean): Promise<void> {
    return preferences.setText(key, String(value));
  },
};
