import { registerPlugin } from '@capacitor/core';

/** The sensor that recognises the user. Phones that do not name it tell only how strong it is. */
export type BiometricType = 'face' | 'fingerprint' | 'iris' | 'strong' | 'weak';

/** What stands in the phone's own prompt. */
interface BiometricPrompt {
  readonly title: string;
  readonly hint: string;
  readonly reason: string;
  readonly cancel: string;
}

/** On the phone `platform/android/BiometricsPlugin.java`. */
interface BiometricsPlugin {
  /** With `accept`, every finger and face that is enrolled now may unlock the app. */
  enrolled(given: { accept: boolean }): Promise<{ types: readonly BiometricType[] }>;
  authenticate(prompt: BiometricPrompt): Promise<{ isPassed: boolean }>;
}

const plugin = registerPlugin<BiometricsPlugin>('Biometrics', {
  web: { enrolled: async () => ({ types: [] }), authenticate: async () => ({ isPassed: false }) },
});

/** Unlocking by finger or face. A browser has none of it. */
export class Biometrics {
  /** The sensors that can unlock the app now. None after another finger or face was enrolled, until `accept`. */
  async enrolled(): Promise<readonly BiometricType[]> {
    return (await plugin.enrolled({ accept: false })).types;
  }

  /** Lets every finger and face that is enrolled now unlock the app. Only for users who have just entered the PIN. */
  async accept(): Promise<readonly BiometricType[]> {
    return (await plugin.enrolled({ accept: true })).types;
  }

  /** False when the user cancels, leaves the app, or is not recognised. */
  async authenticate(prompt: BiometricPrompt): Promise<boolean> {
    return (await plugin.authenticate(prompt)).isPassed;
  }
}
