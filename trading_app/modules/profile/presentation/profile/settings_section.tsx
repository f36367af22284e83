import { useMessages } from '~/core/generated/l10n';
import { showHttpLog } from '~/core/src/common/presentation/http_log/http_log_list_widget';
import { SectionCaption } from '~/core/src/common/presentation/layout/section_caption';
import { XLocale } from '~/core/src/extensions/locale_extension';
import { sl } from '~/platform/locator';
import { useStateOf } from '~/platform/use_holder';
import { useLogsExport } from '~/trading_app/modules/profile/presentation/logs_export/use_logs_export';
import { SettingsBloc } from '~/trading_app/modules/profile/presentation/settings/settings_bloc';
import { chooseLanguage } from './language_sheet';
import { MenuRow } from './menu_row';
import { showTestPage } from './temp_screen';

/** The language, the app's version, and the logs that support may ask for. */
export function SettingsSection() {
  const messages = useMessages();
  const settings = sl(SettingsBloc);
  const { locale, packageInfo, showDev } = useStateOf(settings);
  const logs = useLogsExport();
  const canExport = !useStateOf(logs, ({ isExportingLogs }) => isExportingLogs);
  return (
    <section>
      <SectionCaption text={messages.settings} />
      <MenuRow
        icon="settings"
        title={messages.language}
        subtitle={XLocale.localizedName(locale)}
        onPressed={() => void chooseLanguage()}
      />
      <MenuRow
        icon="velkor_invest/captivePortal"
        title={messages.aboutApp}
        subtitle={packageInfo && `v.${packageInfo.version} - build ${packageInfo.buildNumber}`}
        hasArrow={false}
        onPressed={() => void settings.unlockDevMode()}
      />
      {showDev && <MenuRow title={messages.logger} onPressed={showHttpLog} />}
      {showDev && <MenuRow title="Временная кнопка " onPressed={showTestPage} />}
      <MenuRow
        id="download_logs"
        icon="download"
        title={messages.downloadLogs}
        subtitle={messages.downloadLogsDescription}
        hasArrow={false}
        onPressed={canExport && (() => void logs.exportNetworkLogs())}
      />
      <MenuRow
        id="download_ws_logs"
        icon="download"
        title={messages.downloadWebSocketLogs}
        subtitle={messages.downloadWebSocketLogsDescription}
        hasArrow={false}
        onPressed={canExport && (() => void logs.exportWebSocketLogs())}
      />
    </section>
  );
}
