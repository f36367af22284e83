import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { sl } from '~/platform/locator';
import { dial, openOutside } from '~/platform/open_outside';
import { useStateOf } from '~/platform/use_holder';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { useLogsExport } from '~/trading_app/modules/profile/presentation/logs_export/use_logs_export';
import styles from './login_trouble_sheet.module.css';

function ContactLineButton({ title, icon, onPressed }: { title: string; icon: string; onPressed: () => void }) {
  const size = { width: '24px', height: '24px' };
  return (
    <AppLineButton
      title={title}
      leading={<Picture path={`assets/icons/velkor_invest/${icon}.svg`} {...size} />}
      icon={<Picture path="assets/icons/chevron_right.svg" color="var(--text-tertiary)" {...size} />}
      onPressed={onPressed}
    />
  );
}

/** For those who cannot get in: the technical log, and the ways to support. */
export function LoginTroubleSheet() {
  const messages = useMessages();
  const logs = useLogsExport();
  const isExporting = useStateOf(logs, ({ isExportingLogs }) => isExportingLogs);
  const { getContactNumber: contactNumber, getSupportEmail: supportEmail } = sl(AppRemoteConfig);

  return (
    <section className={styles.sheet}>
      <h2 className={styles.title}>{messages.loginTroubleTitle}</h2>
      <p className={styles.description}>{messages.loginTroubleDescription}</p>
      <AppButton
        text={messages.downloadLogs}
        leading={<Picture path="assets/icons/download.svg" color="currentcolor" width="20px" height="20px" />}
        isLoading={isExporting}
        onPressed={() => void logs.exportNetworkLogs()}
      />
      <p className={styles.promise}>
        <Picture path="assets/icons/privacy_tip.svg" color="var(--text-tertiary)" width="16px" height="16px" />
        {messages.loginTroubleNoSecrets}
      </p>
      <h3 className={styles.contacts}>{messages.contactSupport}</h3>
      {contactNumber !== '' && (
        <ContactLineButton
          title={messages.callSupport}
          icon="contactInformation"
          onPressed={() => void dial(contactNumber)}
        />
      )}
      {supportEmail !== '' && (
        <ContactLineButton
          title={messages.writeToSupportEmail}
          icon="supportEmail"
          onPressed={() => void openOutside(`mailto:${supportEmail}`)}
        />
      )}
    </section>
  );
}
