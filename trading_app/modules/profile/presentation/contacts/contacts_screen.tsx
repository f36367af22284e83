import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { SectionCaption } from '~/core/src/common/presentation/layout/section_caption';
import { sl } from '~/platform/locator';
import { dial, openOutside } from '~/platform/open_outside';
import { useRouter } from '~/platform/router/router_view';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import styles from './contacts_screen.module.css';

/** The ways to reach the broker outside the app. */
export function ContactsScreen() {
  const messages = useMessages();
  const router = useRouter();
  const { getContactNumber: number, getSupportEmail: email, getSupportSite: site } = sl(AppRemoteConfig);
  const contacts = [
    { label: messages.phoneNumber, value: number, icon: 'mobile', open: () => dial(number) },
    { label: messages.supportEmailAddress, value: email, icon: 'mail', open: () => openOutside(`mailto:${email}`) },
    {
      label: messages.site,
      value: site,
      icon: 'web',
      // The site may be given as a host alone or as a whole address.
      open: () => openOutside(/^https?:/i.test(site) ? site : `https://${site}`),
    },
  ];
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.contactInformation} />}
      bottomButton={<AppButton text={messages.understand} onPressed={() => void router.pop()} />}
    >
      <div className={styles.contacts}>
        {contacts.map(({ label, value, icon, open }) => (
          <section key={icon}>
            <SectionCaption text={label} />
            <AppLineButton.leadedAndArrowed
              leading={<Picture path={`assets/icons/${icon}.svg`} width="100%" height="100%" />}
              title={value}
              onPressed={() => void open()}
            />
          </section>
        ))}
      </div>
    </AppScaffold>
  );
}
