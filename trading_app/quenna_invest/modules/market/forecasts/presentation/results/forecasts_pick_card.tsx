import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { AppProgessBar } from '~/core/src/common/presentation/layout/app_progess_bar';
import { useRouter } from '~/platform/router/router_view';
import { ForecastResearchRoute } from '~/trading_app/navigation/routes';
import type { BuildPickModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { ForecastsDeckHelpers } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/forecasts_deck_helpers';
import { PickLogo } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/pick_logo';
import styles from './forecasts_pick_card.module.css';

interface ForecastsPickCardProps {
  pick: BuildPickModel;
  isSelected: boolean;
  onToggle: () => void;
}

/** A share that gains if the client's forecast is right. It leads to its research, if there is any. */
export function ForecastsPickCard({ pick, isSelected, onToggle }: ForecastsPickCardProps) {
  const messages = useMessages();
  const router = useRouter();
  const { symbol, name, hasResearch } = pick;
  const match = ForecastsDeckHelpers.pickMatchPercent(pick);
  const facts = ForecastsDeckHelpers.pickFactsLine(pick);
  return (
    <div className={styles.card}>
      <AppCheckboxButton
        id={`forecasts_screen_pick_checkbox_${symbol}`}
        value={isSelected}
        name={name || symbol}
        onChanged={onToggle}
        style={{ paddingLeft: 16 }}
      />
      <ButtonWrapper
        id={`forecasts_screen_pick_card_${symbol}`}
        className={styles.pick}
        onTap={hasResearch ? () => void router.push(ForecastResearchRoute({ pick })) : undefined}
      >
        <PickLogo pick={pick} />
        <span className={styles.texts}>
          <span className={styles.title}>
            {symbol}
            <span className={styles.muted}> · {name}</span>
          </span>
          {facts && <span className={styles.muted}>{facts}</span>}
          <span className={styles.match}>
            {messages.velkorForecastsMatchShort}
            <AppProgessBar progress={match} color="var(--accent-on-container)" />
            <span className={styles.percent}>{match}%</span>
          </span>
        </span>
        {hasResearch && (
          <Picture path="assets/icons/chevron_right.svg" color="var(--text-tertiary)" width="20px" height="20px" />
        )}
      </ButtonWrapper>
    </div>
  );
}
