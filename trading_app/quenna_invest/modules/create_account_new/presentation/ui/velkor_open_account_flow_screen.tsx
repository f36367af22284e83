import { useMessages } from '~/core/generated/l10n';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { useRouter, useStay } from '~/platform/router/router_view';
import { useProvided, useReaction, useStateOf } from '~/platform/use_holder';
import { DataLoadErrorView, LoadingView } from '~/trading_app/core/widgets/status_views';
import { reloadClient } from '~/trading_app/modules/authorization/presentation/reload_client';
import { QuennaInvestAuthRoute } from '~/trading_app/navigation/routes';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';
import { VelkorOpenAccountStep1View } from './velkor_open_account_step1_view';
import { VelkorOpenAccountStep2View } from './velkor_open_account_step2_view';
import { VelkorOpenAccountStep3View } from './velkor_open_account_step3_view';
import { VelkorOpenAccountStep4View } from './velkor_open_account_step4_view';
import { VelkorOpenAccountStep5View } from './velkor_open_account_step5_view';
import { VelkorOpenAccountStep6View } from './velkor_open_account_step6_view';
import { VelkorOpenAccountStep7View } from './velkor_open_account_step7_view';
import { VelkorOpenAccountStep9View } from './velkor_open_account_step9_view';
import { VerificationErrorView } from './verification_error_view';

/** Shows the current step. Going back leaves the whole flow. The next time, `resume` finds the step to go on with. */
export function VelkorOpenAccountFlowScreen() {
  const { turnstileFailed } = useMessages();
  const router = useRouter();
  const cubit = useProvided(VelkorOpenAccountCubit);
  const { step, isLoadingButton, signing } = useStateOf(cubit);
  // Race: a client who left while the profile is being made, and came back, would make a second one.
  useStay(step === 'step3PersonalInfo' && isLoadingButton);
  // The captcha shows its own refusal, except while the client waits for a code: it is hidden then.
  useReaction(
    cubit,
    ({ error, step1Phase }) => (error !== turnstileFailed || step1Phase === 'codeInput') && error,
    showOverlayError,
  );
  // The next step has its button in the same place: a double tap would press both.
  useReaction(
    cubit,
    ({ step, isLoadingButton }) => !isLoadingButton && step,
    () => router.blockTaps(),
  );

  function finish(wantsToTopUp: boolean) {
    reloadClient();
    void router.pop(wantsToTopUp);
  }

  switch (step) {
    case 'loading':
      return <LoadingView />;
    case 'unknown':
      return <DataLoadErrorView onRefresh={() => void cubit.resume()} onBack={() => void router.maybePop()} />;
    case 'step1Phone':
      return <VelkorOpenAccountStep1View />;
    case 'step2Passport':
      return <VelkorOpenAccountStep2View />;
    case 'step3PersonalInfo':
      return <VelkorOpenAccountStep3View />;
    case 'step4Document':
      return <VelkorOpenAccountStep4View />;
    case 'step5Liveness':
      return <VelkorOpenAccountStep5View />;
    case 'step6Email':
      return <VelkorOpenAccountStep6View />;
    case 'step7Sign':
      return signing && <VelkorOpenAccountStep7View signing={signing} />;
    case 'step9Success':
      return (
        <VelkorOpenAccountStep9View
          onFinished={finish}
          onPasswordNeeded={() => void router.popAndPush(QuennaInvestAuthRoute())}
        />
      );
    case 'error':
      return <VerificationErrorView />;
  }
}
