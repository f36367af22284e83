import { usePages } from '~/core/src/common/presentation/calendar/use_pages';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { Step } from '~/platform/router/step';
import { useReaction } from '~/platform/use_holder';
import { DeckProgress } from './deck_progress';
import type { ForecastsViewProps } from './forecasts_deck_view';
import { ForecastsThemeCard } from './forecasts_theme_card';
import styles from './theme_pager.module.css';

/** The questions side by side, moved by a swipe or by the buttons below. */
export function ThemePager({ cubit, state }: ForecastsViewProps) {
  const { visibleThemes: themes, currentThemeIndex, answers, isSubmitting, isLoadingMoreThemes } = state;
  const { page, chosen, goTo, view, onScroll, onPointerDown } = usePages(themes.length, currentThemeIndex, (index) =>
    cubit.setCurrentThemeIndex(index),
  );
  useReaction(cubit, ({ currentThemeIndex: index }) => index, goTo);
  return (
    <Step name={page} className={styles.deck}>
      <DeckProgress index={chosen} count={themes.length} />
      <div ref={view} className={styles.pages} onScroll={onScroll} onPointerDown={onPointerDown}>
        {themes.map((theme, index) => (
          <div key={theme.id} className={styles.page} inert={index !== page || isSubmitting}>
            {Math.abs(index - page) <= 1 && (
              <ForecastsThemeCard
                theme={theme}
                answer={answers.get(theme.id) ?? null}
                isActive={index === page}
                onAnswer={(answer) => cubit.answerTheme(theme.id, answer)}
              />
            )}
          </div>
        ))}
      </div>
      {isLoadingMoreThemes && (
        <span className={styles.loader}>
          <AppLoader />
        </span>
      )}
    </Step>
  );
}
