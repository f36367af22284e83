import { useMessages } from '~/core/generated/l10n';
import { assetImage, Picture } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { LoginRoute, OnboardingRoute, PinCodeRoute } from '~/trading_app/navigation/routes';
import { LaunchAppBloc } from './launch_app_bloc';
import styles from './launch_app_screen.module.css';

export function LaunchAppScreen() {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new LaunchAppBloc());
  const state = useStateOf(bloc);
  useReaction(
    bloc,
    (next) => next === 'enterPinCode',
    () => router.replaceAll([PinCodeRoute({ pinCodeType: 'enter' })]),
  );
  useReaction(
    bloc,
    (next) => next === 'onboarding',
    () => router.push(OnboardingRoute({ bloc })),
  );
  return (
    <div className={styles.screen} style={{ backgroundImage: assetImage('assets/logo/velkor_splash_screen_bg.svg') }}>
      <Picture path="assets/logo/velkor_logo.svg" width="calc(270 * var(--w))" label="VELKOR.INVEST" />
      {state === 'auth' && (
        <div className={styles.login}>
          <AppButton text={messages.toLogin} onPressed={() => void router.push(LoginRoute({ loginType: 'enter' }))} />
        </div>
      )}
    </div>
  );
}
