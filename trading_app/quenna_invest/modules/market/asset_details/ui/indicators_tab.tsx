import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { useStateOf } from '~/platform/use_holder';
import type {
  AssetIndicatorDialogType,
  VelkorAssetIndicatorCardData,
} from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/indicators_view';
import type { VelkorAssetDetailsCubit } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_cubit';
import { AssetIndicatorChart } from './asset_indicator_chart';
import tab from './asset_tab.module.css';
import styles from './indicators_tab.module.css';

interface IndicatorsTabProps {
  cubit: VelkorAssetDetailsCubit;
  onCardTap: (type: AssetIndicatorDialogType) => void;
}

export function IndicatorsTab({ cubit, onCardTap }: IndicatorsTabProps) {
  const { assetKeyBusinessIndicators } = useMessages();
  const { cards, years, isLoading } = useStateOf(
    cubit,
    ({ indicatorCards, indicatorChartData, isResearchLoading }) => ({
      cards: indicatorCards,
      years: indicatorChartData,
      isLoading: isResearchLoading,
    }),
  );
  return (
    <div className={tab.tab}>
      <section>
        <h2 className={tab.heading}>{assetKeyBusinessIndicators}</h2>
        <div className={styles.cards}>
          {cards.map((card) => (
            <IndicatorCard key={card.dialogType} card={card} onTap={() => onCardTap(card.dialogType)} />
          ))}
        </div>
        <AssetIndicatorChart years={years} isLoading={isLoading} />
      </section>
    </div>
  );
}

function IndicatorCard({ card, onTap }: { card: VelkorAssetIndicatorCardData; onTap: () => void }) {
  const { title, value, periodText, changeText, isNegative } = card;
  return (
    <ButtonWrapper className={`${tab.card} ${styles.card}`} onTap={onTap}>
      <span className={styles.title}>
        {title}
        <Picture path="assets/icons/info_circle.svg" color="var(--text-tertiary)" width="20px" height="20px" />
      </span>
      {periodText && <span className={styles.period}>{periodText}</span>}
      <span className={styles.value}>{value}</span>
      {changeText && <span className={isNegative ? tab.fall : tab.rise}>{changeText}</span>}
    </ButtonWrapper>
  );
}
