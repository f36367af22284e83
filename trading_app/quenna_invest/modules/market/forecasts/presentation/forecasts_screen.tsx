import type { ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import { useBack, useRouter } from '~/platform/router/router_view';
import { Step } from '~/platform/router/step';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { LoadingView } from '~/trading_app/core/widgets/status_views';
import { SettingsBloc } from '~/trading_app/modules/profile/presentation/settings/settings_bloc';
import { useLocaleChange } from '~/trading_app/modules/profile/presentation/settings/use_locale_change';
import { ForecastsDeckView } from './deck/forecasts_deck_view';
import { ForecastsCubit } from './forecasts_cubit';
import styles from './forecasts_screen.module.css';
import type { ForecastsPhase } from './forecasts_state';
import { ForecastsProfileView } from './results/forecasts_profile_view';
import { ForecastsResultsView } from './results/forecasts_results_view';

/** Questions about the future, the forecast that the answers make, and the portfolio that gains if it is right. */
export function ForecastsScreen() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => {
    const forecasts = new ForecastsCubit();
    forecasts.reloadForLocale(sl(SettingsBloc).state.locale);
    return forecasts;
  });
  const state = useStateOf(cubit);
  const { phase } = state;
  useLongReturn(() => cubit.refresh());
  useLocaleChange((language) => cubit.reloadForLocale(language));
  useReaction(
    cubit,
    ({ phase, error }) => phase !== 'error' && error,
    (error) => {
      showOverlayError(error);
      cubit.clearError();
    },
  );
  useReaction(
    cubit,
    ({ phase, showAllWithMarket }) => `${phase} ${showAllWithMarket}`,
    () => router.blockTaps(),
  );
  const ways: Partial<Record<ForecastsPhase, () => void>> = {
    profile: () => cubit.returnToDeckFromProfile(),
    results: () => cubit.returnFromResults(),
  };
  useBack(ways[phase] ?? null);

  const views: Readonly<Record<ForecastsPhase, () => ReactNode>> = {
    loading: () => <LoadingView />,
    deck: () => <ForecastsDeckView cubit={cubit} state={state} />,
    profile: () => <ForecastsProfileView cubit={cubit} state={state} />,
    results: () => <ForecastsResultsView cubit={cubit} state={state} />,
    error: () => (
      <div className={styles.centre}>
        <p role="alert">{state.error || messages.velkorForecastsLoadError}</p>
        <AppButton
          id="forecasts_screen_retry_button"
          text={messages.velkorForecastsRetry}
          onPressed={() => void cubit.loadThemes()}
        />
      </div>
    ),
  };
  return (
    <div className={styles.page}>
      <DefaultAppBar
        title={messages.velkorForecastsSectionTitle}
        showBackButton={phase !== 'loading' && phase !== 'error'}
      />
      <Step key={phase} name={phase} className={styles.phase}>
        {views[phase]()}
      </Step>
    </div>
  );
}
