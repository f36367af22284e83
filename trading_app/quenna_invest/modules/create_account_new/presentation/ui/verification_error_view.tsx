import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { sl } from '~/platform/locator';
import { dial, openOutside } from '~/platform/open_outside';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { ResultScreen } from '~/trading_app/modules/common/presentation/result_screen';
import styles from './verification_error_view.module.css';

/** Tells whom to ask when the cabinet does not take a client. */
export function VerificationErrorView() {
  const messages = useMessages();
  const { getContactNumber: phone, getSupportEmail: email } = sl(AppRemoteConfig);
  return (
    <ResultScreen
      canPop={false}
      status="fail"
      title={messages.velkorOpenAccountVerificationErrorTitle}
      subtitle={messages.velkorOpenAccountVerificationErrorSubtitle}
      child={
        <div className={styles.contacts}>
          <ButtonWrapper onTap={() => void dial(phone)}>{phone}</ButtonWrapper>
          <ButtonWrapper onTap={() => void openOutside(`mailto:${email}`)}>{email}</ButtonWrapper>
        </div>
      }
      buttons={(router) => <AppButton text={messages.backToMain} onPressed={() => void router.pop()} />}
    />
  );
}
