import { CoreL10n, type Language } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { Debouncer } from '~/platform/debouncer';
import { type PackageInfo, packageInfo } from '~/platform/device';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';
import { GetLocaleUseCase } from '~/trading_app/modules/profile/domain/use_cases/get_locale_use_case';

export class SettingsState extends record('SettingsState', {
  locale: value<Language>('ru'),
  /** Follows `locale` once the broker has been told of it, or could not be told: its texts are then loaded anew. */
  toldLocale: value<Language | null>(null),
  packageInfo: value<PackageInfo | null>(null),
  showDev: value(false),
  /** Taps that count towards developer mode. */
  count: value(0),
}) {}

const TAPS_TO_UNLOCK = 10;

/** The user's settings, for the whole application. */
export class SettingsBloc extends Cubit<SettingsState> {
  private readonly getLocale = sl(GetLocaleUseCase);
  private readonly appStorage = sl(CoreAppStorage);
  private readonly pauseBetweenTaps = new Debouncer(1500);

  constructor() {
    super(new SettingsState());
  }

  /** Awaited before the first screen, which would otherwise begin in another language. */
  async init(): Promise<void> {
    const locale = await this.getLocale.execute();
    await CoreL10n.load(locale);
    const installed = await packageInfo();
    const showDev = await this.appStorage.getDevMode();
    this.change({ locale, packageInfo: installed, showDev });
  }

  /** The language changes at once, also where telling the broker fails. */
  async changeLocale(locale: Language): Promise<void> {
    await this.appStorage.setLocale(locale);
    await CoreL10n.load(locale);
    // Not the given one: another may have been chosen meanwhile (race).
    this.change({ locale: CoreL10n.locale });
    void this.tellBroker();
  }

  /** Also called when the app starts, since telling the broker may have failed before. */
  async tellBroker(when: { isStart?: boolean } = {}): Promise<void> {
    // Imported only now, since all records of the broker's API come with it.
    const { SetCultureUseCase } = await import('~/trading_app/modules/profile/domain/use_cases/set_culture_use_case');
    const toldLocale = await sl(SetCultureUseCase).execute(when);
    if (toldLocale !== null) this.change({ toldLocale });
  }

  /** The eleventh of a series of quick taps turns developer mode on. */
  async unlockDevMode(): Promise<void> {
    const { count } = this.state;
    if (count < TAPS_TO_UNLOCK) {
      this.change({ count: count + 1 });
      this.pauseBetweenTaps.run(() => this.change({ count: 0 }));
      return;
    }
    this.pauseBetweenTaps.cancel();
    await this.appStorage.setDevMode();
    this.change({ showDev: true, count: 0 });
  }
}
