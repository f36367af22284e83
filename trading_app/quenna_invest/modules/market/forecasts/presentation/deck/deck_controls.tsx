import type { ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import styles from './deck_controls.module.css';
import type { ForecastsViewProps } from './forecasts_deck_view';

/** The buttons that lead through the questions, and on to the portfolio. */
export function DeckControls({ cubit, state }: ForecastsViewProps) {
  const messages = useMessages();
  const back = (
    <DeckNavButton
      id="forecasts_screen_back_button"
      text={messages.velkorForecastsBack}
      onPressed={state.canGoBack && (() => cubit.goBack())}
      leading={<NavIcon path="assets/icons/arrow_back.svg" />}
    />
  );
  if (state.showAllWithMarket) {
    return (
      <div className={styles.controls}>
        <AppButton
          id="forecasts_screen_return_to_themes_button"
          text={messages.velkorForecastsReturnToThemes}
          onPressed={() => cubit.dismissAllWithMarket()}
        />
        <div className={styles.row}>
          {back}
          <DeckNavButton
            id="forecasts_screen_restart_button"
            text={messages.velkorForecastsRestart}
            isEmphasised
            onPressed={() => cubit.startOver()}
          />
        </div>
      </div>
    );
  }
  return (
    <div className={styles.controls}>
      {state.canSubmit && (
        <div className={styles.arriving}>
          <AppButton
            id="forecasts_screen_view_portfolio_button"
            text={messages.velkorForecastsViewPortfolio}
            isLoading={state.isSubmitting}
            onPressed={() => void cubit.submitAnswers()}
          />
        </div>
      )}
      <div className={styles.row}>
        {back}
        <DeckNavButton
          id="forecasts_screen_skip_button"
          text={messages.velkorForecastsSkip}
          isEmphasised
          onPressed={state.canGoNext && (() => cubit.skipCurrentTheme())}
        />
        <DeckNavButton
          id="forecasts_screen_next_button"
          text={messages.velkorForecastsNext}
          onPressed={state.canProceedNext && (() => cubit.goNext())}
          trailing={<NavIcon path="assets/icons/arrow_forward.svg" />}
        />
      </div>
    </div>
  );
}

const NavIcon = ({ path }: { path: string }) => <Picture path={path} color="currentcolor" width="16px" height="16px" />;

interface DeckNavButtonProps {
  id: string;
  text: string;
  /** False disables the button. */
  onPressed: false | (() => void);
  isEmphasised?: boolean;
  leading?: ReactNode;
  trailing?: ReactNode;
}

function DeckNavButton({ onPressed, isEmphasised = false, ...button }: DeckNavButtonProps) {
  return (
    <AppButton
      {...button}
      look="tonal"
      onPressed={onPressed || undefined}
      style={{
        gap: 4,
        height: 'max(32px, 32 * var(--h))',
        padding: '0 8px',
        font: 'var(--body-caption-strong)',
        ...(isEmphasised && onPressed && { background: 'var(--surface-selected)' }),
      }}
    />
  );
}
