import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import styles from './cant_log_in_link.module.css';
import { LoginTroubleSheet } from './login_trouble_sheet';

/** Stands under the fields of the pages for signing in and registering. */
export function CantLogInLink() {
  const { cantLogIn } = useMessages();
  return (
    <ButtonWrapper className={styles.link} onTap={() => void showCustomBottomSheet(() => <LoginTroubleSheet />)}>
      <Picture path="assets/icons/help.svg" color="currentcolor" width="20px" height="20px" />
      {cantLogIn}
    </ButtonWrapper>
  );
}
