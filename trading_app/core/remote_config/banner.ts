import { developerLog } from '~/platform/developer_log';
import { boolean, text } from '~/platform/fields';
import { decodeJson } from '~/platform/json';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { AppRemoteConfig } from './app_remote_config';

class Banner extends record('Banner', {
  title: text('title'),
  description: text('description'),
  show: boolean('show'),
}) {}

/** The advertisement that operators have set for the home; null while they show none. */
export function shownBanner(): Banner | null {
  try {
    const banner = Banner.fromJson(decodeJson(sl(AppRemoteConfig).getBanner));
    return banner.show ? banner : null;
  } catch (error) {
    developerLog('error banner fetch', { error });
    return null;
  }
}

/** Reads the switch alone: the rest may be missing or malformed. */
export function isBannerShown(): boolean {
  try {
    return Object(decodeJson(sl(AppRemoteConfig).getBanner)).show === true;
  } catch {
    return false;
  }
}
