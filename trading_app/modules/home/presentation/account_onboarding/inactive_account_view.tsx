import { useEffect, useRef } from 'react';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { haptics } from '~/platform/haptics';
import { sl } from '~/platform/locator';
import { useIsShown, useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { LoadingView } from '~/trading_app/core/widgets/status_views';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import {
  QuennaInvestAuthRoute,
  RegisterBankClientRoute,
  VelkorOpenAccountRoute,
  VelkorTopUpWrapperRoute,
} from '~/trading_app/navigation/routes';
import { AccountOnboardingCubit } from './account_onboarding_cubit';
import styles from './inactive_account_view.module.css';
import { OpenAccountPromoWidget } from './open_account_promo_widget';
import { WelcomeToInvestWidget } from './welcome_to_invest_widget';

/** The home of someone who has no account yet. */
export function InactiveAccountView() {
  const router = useRouter();
  const cubit = useHolder(() => new AccountOnboardingCubit());
  const isLoading = useStateOf(cubit, (state) => state.isLoading);
  const isShown = useIsShown();
  const isStillShown = useRef(isShown);
  useEffect(() => {
    isStillShown.current = isShown;
  }, [isShown]);

  // The buttons work until their page is there: with `push`, a second tap would open it twice, one below the other.
  async function openAccount() {
    const wantsToTopUp = await router.pushIfNotOpened(VelkorOpenAccountRoute());
    if (!cubit.isClosed) await cubit.reloadAccounts();
    const { accounts } = sl(BriefcaseBloc).state;
    const [account] = accounts;
    if (wantsToTopUp && account) void router.push(VelkorTopUpWrapperRoute({ accounts, account }));
  }
  useReaction(cubit, ({ status }) => status === 'moveToOpen' || status === 'proceedToOpen', openAccount);
  useReaction(
    cubit,
    ({ status, message }) => status === 'showDisabledMessage' && message,
    (message) => isShown && showOverlayError(message),
  );

  async function afterBankClientCheck(next: () => void) {
    const { phone, proceed } = await cubit.checkPasswordChangeRequired();
    // The check can take a minute: the late page would cover whatever the client has gone to meanwhile.
    if (cubit.isClosed || !isStillShown.current) return;
    if (phone !== null) {
      const client = { phone, password: '', otpCode: '' };
      void router.pushIfNotOpened(
        RegisterBankClientRoute({ ...client, useStoredPassword: true, returnToPortfolio: true }),
      );
    } else if (proceed) {
      next();
    }
  }

  async function refresh() {
    await sl(BriefcaseBloc).getAccounts();
    haptics.medium();
  }

  if (isLoading) return <LoadingView />;
  return (
    <div className={styles.page}>
      <RefreshIndicator onRefresh={refresh}>
        <div className={styles.cards}>
          <WelcomeToInvestWidget />
          <OpenAccountPromoWidget
            onOpenAccount={() => void afterBankClientCheck(() => void cubit.checkUosDisabled())}
            onHaveAccount={() => void afterBankClientCheck(() => void router.pushIfNotOpened(QuennaInvestAuthRoute()))}
          />
        </div>
      </RefreshIndicator>
    </div>
  );
}
