import { BrokerEnv } from '~/core/src/common/config/enums/broker_env';
import { TraderEnv } from '~/core/src/common/config/enums/trader_env';
import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { readObject } from '~/platform/fields';
import { decodeJson, encodeJson, type JsonObject } from '~/platform/json';
import { sl } from '~/platform/locator';
import { preferences } from '~/platform/preferences';
import { SessionEnd } from './session_end';

async function getMap(key: string): Promise<JsonObject> {
  return readObject(decodeJson((await preferences.getText(key)) ?? '{}'));
}

function setMap(key: string, map: JsonObject): Promise<void> {
  return preferences.setText(key, encodeJson(map));
}

/** What clients cannot take back once it has begun. */
const lasting = ['cardPayment', 'joining', 'leaving', 'basket'] as const;
export type LastingOperation = (typeof lasting)[number];

/** The keys that are removed when the client signs out. The others belong to the phone. */
const ofClient = [
  'biometrics_key',
  'hideZeroAccounts',
  'velkor_cache_symbols',
  'velkor_cache_symbol_snapshots',
  'velkorForecastsLastBuild',
  'velkor_forecasts_last_build',
  ...lasting,
];

/** The app's settings and small caches. They hold nothing secret. */
export class CoreAppStorage {
  constructor() {
    SessionEnd.stream.subscribe(() => {
      for (const key of ofClient) void preferences.remove(key);
    });
  }

  /** Waits for the first configuration, which names the environment where none is stored. */
  async getBrokerEnv(): Promise<BrokerEnv> {
    await sl(CoreRemoteConfig).ensureValues();
    return this.getChosenBrokerEnv();
  }

  /** The same without waiting for the configuration, for those who only show the name. */
  async getChosenBrokerEnv(): Promise<BrokerEnv> {
    return BrokerEnv.fromString(await preferences.getText('brokerEnv'));
  }

  setBrokerEnv(env: BrokerEnv): Promise<void> {
    return preferences.setText('brokerEnv', env);
  }

  async getTraderEnv(): Promise<TraderEnv> {
    return TraderEnv.fromString(await preferences.getText('traderEnv'));
  }

  setTraderEnv(env: TraderEnv): Promise<void> {
    return preferences.setText('traderEnv', env);
  }

  /** A language, as in "ru". */
  getLocale(): Promise<string | null> {
    return preferences.getText('locale');
  }

  /** Keeps the language alone: "en-GB" is stored as "en". */
  setLocale(locale: string): Promise<void> {
    return preferences.setText('locale', new Intl.Locale(locale).language);
  }

  getUseBiometrics(): Promise<boolean> {
    return preferences.getFlag('biometrics_key');
  }

  setUseBiometrics(isUsed: boolean): Promise<void> {
    return preferences.setFlag('biometrics_key', isUsed);
  }

  isOnboardingViewed(): Promise<boolean> {
    return preferences.getFlag('onboarding_key');
  }

  setOnboardingViewed(): Promise<void> {
    return preferences.setFlag('onboarding_key', true);
  }

  isUrgentMessageShown(): Promise<boolean> {
    return preferences.getFlag('urgentMessageShown');
  }

  setUrgentMessageShown(): Promise<void> {
    return preferences.setFlag('urgentMessageShown', true);
  }

  getDevMode(): Promise<boolean> {
    return preferences.getFlag('devMode');
  }

  setDevMode(): Promise<void> {
    return preferences.setFlag('devMode', true);
  }

  getHideZeroAccounts(): Promise<boolean> {
    return preferences.getFlag('hideZeroAccounts');
  }

  setHideZeroAccounts(isHidden: boolean): Promise<void> {
    return preferences.setFlag('hideZeroAccounts', isHidden);
  }

  /** Instruments by their code. */
  getVelkorCacheSymbols(): Promise<JsonObject> {
    return getMap('velkor_cache_symbols');
  }

  setVelkorCacheSymbols(symbols: JsonObject): Promise<void> {
    return setMap('velkor_cache_symbols', symbols);
  }

  /** The last quotes by the code of their instrument. */
  getVelkorCacheSymbolSnapshots(): Promise<JsonObject> {
    return getMap('velkor_cache_symbol_snapshots');
  }

  setVelkorCacheSymbolSnapshots(snapshots: JsonObject): Promise<void> {
    return setMap('velkor_cache_symbol_snapshots', snapshots);
  }

  /** An operation that has not ended; an unreadable one counts as none. */
  async getBegun(operation: LastingOperation): Promise<JsonObject | null> {
    const stored = await preferences.getText(operation);
    try {
      return stored === null ? null : readObject(decodeJson(stored));
    } catch {
      return null;
    }
  }

  setBegun(operation: LastingOperation, details: JsonObject): Promise<void> {
    return setMap(operation, details);
  }

  forgetBegun(operation: LastingOperation): Promise<void> {
    return preferences.remove(operation);
  }

  /** The last portfolio built from forecasts; an unreadable one counts as none. */
  async getVelkorForecastsLastBuild(): Promise<JsonObject | null> {
    const stored = await preferences.getText('velkorForecastsLastBuild');
    const text = stored ?? (await preferences.getText('velkor_forecasts_last_build'));
    if (text === null) return null;
    try {
      const build = readObject(decodeJson(text));
      if (stored === null) await this.setVelkorForecastsLastBuild(build);
      return build;
    } catch {
      return null;
    }
  }

  setVelkorForecastsLastBuild(build: JsonObject): Promise<void> {
    return setMap('velkorForecastsLastBuild', build);
  }
}
