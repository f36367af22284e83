import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';
import { Device } from '@capacitor/device';
import { version } from '~/package.json';

/** The installed application. */
export interface PackageInfo {
  readonly version: string;
  readonly buildNumber: string;
}

export async function packageInfo(): Promise<PackageInfo> {
  if (!Capacitor.isNativePlatform()) return { version, buildNumber: 'web' };
  const { version: installed, build } = await App.getInfo();
  return { version: installed, buildNumber: build };
}

export async function deviceInfo(): Promise<{ model: string; osVersion: string }> {
  const { model, osVersion } = await Device.getInfo();
  return { model, osVersion };
}
