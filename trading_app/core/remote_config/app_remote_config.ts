import { SecureTransportPolicy } from '~/core/src/common/config/secure_transport_policy';
import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import { list, type RecordKind, type Written } from '~/platform/fields';
import { decodeJson } from '~/platform/json';
import { sl } from '~/platform/locator';
import { RemoteConfig } from '~/platform/remote_config';
import { settings } from '~/platform/settings';
import { l } from '~/trading_app/core/logging/log_service';
import { QuestionListModel } from '~/trading_app/modules/support/data/models/question_answer_model/question_answer_model';
import { DisableFeatureModel, DocumentModel, UrgentMessageModel } from './remote_config_models';

/** What operators change without a release. Every getter reads the value that is active now. */
export class AppRemoteConfig {
  private readonly remoteConfig = sl(RemoteConfig);

  /** The keys that operators changed, told once their new values are active. */
  readonly onConfigChanged = this.remoteConfig.changes;

  /** Fails when the first values cannot be fetched, and watches for later ones all the same. */
  async init(): Promise<void> {
    this.remoteConfig.watch((error) => l('onConfigUpdated', 'stream error', error));
    await this.remoteConfig.fetch();
  }

  /** Does not fail when nothing can be fetched. */
  async refresh(): Promise<void> {
    await this.remoteConfig.fetch().catch(() => {});
  }

  /** Seconds; 0 where operators leave it open. */
  get sessionTimeOutDuration(): number {
    return NetworkParser.parseInt(this.text('sessionTimeOutDuration')) ?? 0;
  }

  get testAppDisabled(): boolean {
    return this.flag('testAppDisabled');
  }

  get prodAppDisabled(): boolean {
    return this.flag('prodAppDisabled');
  }

  get testMinimalVersion(): string {
    return this.text('testMinimalVersion');
  }

  get prodMinimalVersion(): string {
    return this.text('prodMinimalVersion');
  }

  get testCurrentVersion(): string {
    return this.text('testCurrentVersion');
  }

  get prodCurrentVersion(): string {
    return this.text('prodCurrentVersion');
  }

  get googleStoreUrl(): string {
    return this.text('googleStoreUrl');
  }

  get market(): string {
    return this.text('market');
  }

  /** JSON with a "title", a "description" and whether to "show" them. */
  get getBanner(): string {
    return this.text('banner');
  }

  get urgentMessages(): readonly UrgentMessageModel[] {
    return this.list('urgentMessage', UrgentMessageModel);
  }

  get accountDisableList(): readonly DisableFeatureModel[] {
    return this.list('accountDisable', DisableFeatureModel);
  }

  get iisAccountDisableList(): readonly DisableFeatureModel[] {
    return this.list('iisAccountDisable', DisableFeatureModel);
  }

  get uosDisableList(): readonly DisableFeatureModel[] {
    return this.list('uosDisable', DisableFeatureModel);
  }

  get getSupportNumber(): string {
    return this.contact('supportNumber', 'supportPhone');
  }

  get getContactNumber(): string {
    return this.contact('contactNumber', 'supportPhone');
  }

  get getSupportEmail(): string {
    return this.contact('supportEmail', 'supportEmail');
  }

  get getSupportSite(): string {
    return this.text('supportSite');
  }

  /** The empty text unless it leads to a trusted host. */
  get getInformationDisclosure(): string {
    return trustedLink(this.text('informationDisclosure')) ?? '';
  }

  /** Those on trusted hosts. */
  get documents(): readonly DocumentModel[] {
    return this.list('documents', DocumentModel).flatMap((document) => {
      const url = trustedLink(document.url);
      return url === null ? [] : [document.copyWith({ url })];
    });
  }

  get getGeneralQuestions(): readonly QuestionListModel[] {
    return this.list('generalQuestions', QuestionListModel);
  }

  get getAppUsageQuestions(): readonly QuestionListModel[] {
    return this.list('appUsageQuestions', QuestionListModel);
  }

  get getSyncQuestions(): readonly QuestionListModel[] {
    return this.list('syncQuestions', QuestionListModel);
  }

  get getAlgorithmQuestions(): readonly QuestionListModel[] {
    return this.list('algorithmQuestions', QuestionListModel);
  }

  private text(key: string): string {
    return this.remoteConfig.getString(key);
  }

  /** Falls back to the contact in the settings: clients who can't reach the configuration need support most. */
  private contact(key: string, setting: 'supportPhone' | 'supportEmail'): string {
    return this.text(key) || settings().contacts[setting];
  }

  private flag(key: string): boolean {
    return this.text(key) === 'true';
  }

  /** One unreadable entry makes the list an empty one. */
  private list<R extends Written>(key: string, kind: RecordKind<R>): readonly R[] {
    const text = this.text(key);
    if (text === '') return [];
    try {
      return list(null, kind).read(decodeJson(text)) ?? [];
    } catch (error) {
      l(key, 'cannot be read', error);
      return [];
    }
  }
}

function trustedLink(url: string): string | null {
  return SecureTransportPolicy.requireHttps(SecureTransportPolicy.upgradeToHttps(url));
}
