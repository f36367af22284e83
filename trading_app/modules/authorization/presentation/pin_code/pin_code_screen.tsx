import { useLayoutEffect } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { showErrorOnTop, showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import { useBack, useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { useLoadingOverlay, withLoadingOverlay } from '~/trading_app/core/widgets/loading_overlay';
import { DataLoadErrorView, NoInternetConnectionView } from '~/trading_app/core/widgets/status_views';
import { confirmLogout } from '~/trading_app/modules/authorization/presentation/confirm_logout';
import { FirebaseMessagingService } from '~/trading_app/navigation/push/firebase_messaging_service';
import {
  AllowBiometricsRoute,
  LaunchAppRoute,
  NavBarRoute,
  QuennaInvestAuthRoute,
} from '~/trading_app/navigation/routes';
import { openStore } from './entry_checks';
import { OfferView } from './offer_view';
import { PinButtons } from './pin_buttons';
import { PIN_LENGTH, PinCodeBloc } from './pin_code_bloc';
import styles from './pin_code_screen.module.css';
import type { PinCodeState, PinCodeType } from './pin_code_state';
import { PinDotsWidget } from './pin_dots_widget';

/** Chooses a PIN, or unlocks the app with it. Opened over other pages, it is popped with true once that is done. */
export function PinCodeScreen({ pinCodeType }: { pinCodeType: PinCodeType }) {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new PinCodeBloc(pinCodeType));
  const state = useStateOf(bloc);

  // The second tap of a double tap on "Next" would be the first digit of a new PIN.
  useLayoutEffect(() => {
    if (pinCodeType === 'create') router.blockTaps();
  }, [router, pinCodeType]);

  async function leave() {
    if (await confirmLogout()) await bloc.logout();
  }

  /**
   * Opens the app, with the page that links accounts on top where they have to be linked anew. The loader stays until
   * the page is there: without it the keypad would flash up once more.
   */
  function letIn({ pinCodeType: step, biometricTypes: [biometricType], status }: PinCodeState) {
    const linking = status.kind === 'requiredBrisolLogin' ? [QuennaInvestAuthRoute()] : [];
    if (step === 'enter' && router.canPop) {
      for (const page of linking) void router.navigate(page);
      void withLoadingOverlay(router.pop(true)).then(() => sl(FirebaseMessagingService).fetchMsg());
    } else {
      const isOffered = step === 'repeat' && biometricType !== undefined;
      const next = isOffered ? AllowBiometricsRoute({ biometricType }) : NavBarRoute();
      void withLoadingOverlay(router.replaceAll([next, ...linking]));
    }
  }

  useLoadingOverlay(state.status.kind === 'loading');
  useReaction(
    bloc,
    ({ status }) => status,
    (status, next) => {
      if (status.kind === 'error') showErrorOnTop(status.message);
      if (status.kind === 'requiredBrisolLogin') showOverlayError(messages.pleaseRelogin);
      if (status.kind === 'success' || status.kind === 'requiredBrisolLogin') letIn(next);
      if (status.kind === 'logout') void router.replaceAll([LaunchAppRoute()]);
    },
  );
  const { builder } = state;
  const isRepeating = state.pinCodeType === 'repeat' && builder.kind === 'initial';
  useBack(() => (isRepeating ? bloc.onPinPressed('system_back') : void leave()));

  const hasFailed = builder.kind === 'noInternet' || builder.kind === 'technical';
  useLongReturn(() => hasFailed && bloc.checkConnection());

  const statusActions = { onRefresh: () => bloc.checkConnection(), onBack: () => void leave() };
  if (builder.kind === 'noInternet') return <NoInternetConnectionView {...statusActions} />;
  if (builder.kind === 'technical') return <DataLoadErrorView {...statusActions} />;
  if (builder.kind === 'needUpdate') {
    return (
      <OfferView
        picture={builder.isRequired ? 'alertIcon' : 'promoIcon'}
        title={builder.isRequired ? messages.updateAppToContinue : messages.newAppVersionAvailable}
        buttons={
          <>
            <AppButton text={messages.update} onPressed={() => void openStore()} />
            {!builder.isRequired && (
              <AppButton text={messages.remindMeLater} look="ghostAccent" onPressed={() => bloc.checkConnection()} />
            )}
          </>
        }
      />
    );
  }
  const title = { create: messages.createPinCode, repeat: messages.repeatPinCode, enter: messages.enterPinCode };
  return (
    <AppScaffold
      appBar={<DefaultAppBar leading={<AppIconButton.back onPressed={() => void leave()} />} />}
      isDocked={false}
    >
      <div className={styles.content}>
        <h1 className={styles.title} aria-live="polite">
          {title[state.pinCodeType]}
        </h1>
        <PinDotsWidget count={PIN_LENGTH} filled={state.tempPin.length} label={title[state.pinCodeType]} />
        <PinButtons bloc={bloc} />
      </div>
    </AppScaffold>
  );
}
