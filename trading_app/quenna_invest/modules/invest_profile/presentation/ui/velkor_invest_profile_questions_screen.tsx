import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { ErrorText } from '~/core/src/common/presentation/layout/error_text';
import { useRouter } from '~/platform/router/router_view';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { LoadingPage } from '~/trading_app/core/widgets/status_views';
import { VelkorInvestProfileRoute } from '~/trading_app/navigation/routes';
import { VelkorInvestProfileCubit } from '~/trading_app/quenna_invest/modules/invest_profile/presentation/cubit/velkor_invest_profile_cubit';
import styles from './velkor_invest_profile_questions_screen.module.css';

/** Illustrations by `riskProfileId`. All other profiles have the balanced one. */
const pictures: Readonly<Record<number, string>> = { 1: 'conservative', 3: 'agressive' };

/** How much risk suits the client, as far as that is known. */
export function VelkorInvestProfileQuestionsScreen() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useProvided(VelkorInvestProfileCubit);
  const state = useStateOf(cubit);
  // The requests may have died while the phone slept, also if they have not failed yet.
  useLongReturn(() => (state.isLoading || state.onboardingError !== '') && cubit.get());
  if (state.isLoading) return <LoadingPage title={messages.investmentProfile} />;

  function edit() {
    // The questions open with nothing entered: answers from an earlier visit would be signed unseen.
    cubit.clearAnswers();
    if (state.onboardingError !== '') void cubit.get();
    void router.push(VelkorInvestProfileRoute());
  }
  const picture = pictures[state.riskProfileId ?? 0] ?? 'balanced';
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.investmentProfile} />}
      bottomButton={<AppButton text={messages.editProfile} onPressed={edit} />}
    >
      <div className={styles.profile}>
        <Picture path={`assets/illustrations/${picture}.svg`} width="100%" height="calc(240 * var(--h))" />
        <p className={styles.caption}>{messages.yourInvestmentProfile}</p>
        <h2 className={styles.name}>{state.riskProfileName}</h2>
        <p>{state.riskProfileDescription}</p>
        <ErrorText text={state.onboardingError} style={{ font: 'var(--legal)', textAlign: 'center' }} />
      </div>
    </AppScaffold>
  );
}
