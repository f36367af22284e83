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

/** What operators praise at the moment; null for nothing. */
export function shownBanner(): Banner | null {
  try {
    const banner = Banner.fromJson(decodeJson(sl(AppRemoteConfig).getBanner));
    return banner.show ? banner : null;
  } catch (error) {
    developerLog('error banner fetch', { error });
    return null;
  }
}

/** The switch alone, whatever else is written beside it. */
export function isBannerShown(): boolean {
  try {
    return Object(decodeJson(sl(AppRemoteConfig).getBanner)).show === true;
  } catch {
    return false;
  }
}
