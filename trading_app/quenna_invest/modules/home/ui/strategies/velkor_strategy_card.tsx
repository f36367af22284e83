import { useMessages } from '~/core/generated/l10n';
import { assetImage } from '~/core/src/common/config/assets/picture';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { XNum } from '~/core/src/extensions/num_extension';
import { EquityChart } from '~/trading_app/modules/strategy/presentation/strategies/equity_chart';
import {
  getVelkorStrategyCardBg,
  getVelkorStrategyTag,
  type VelkorStrategyTag,
} from '~/trading_app/quenna_invest/modules/home/common/velkor_strategy_tag';
import styles from './velkor_strategy_card.module.css';

const chartColors: Readonly<Record<VelkorStrategyTag, string>> = {
  withMinAmount: '#31bea3',
  bonds: '#2f9af8',
  premium: '#ff6632',
  highYield: '#7b69d7',
  other: '#2f9af8',
};

interface VelkorStrategyCardProps {
  strategy: StrategyModel;
  /** The client's account that follows it. */
  portfolio?: PortfolioModel | undefined;
  onTap: (strategy: StrategyModel, portfolio: PortfolioModel | undefined) => void;
}

/** A strategy in a list across the screen. */
export function VelkorStrategyCard({ strategy, portfolio, onTap }: VelkorStrategyCardProps) {
  const { annualYield, minimumAmount } = useMessages();
  const { name, apr, minimumInvestment, currency } = strategy;
  const tag = getVelkorStrategyTag(strategy);
  const background = assetImage(getVelkorStrategyCardBg(tag));
  return (
    <ButtonWrapper
      className={styles.card}
      style={{ backgroundImage: background }}
      onTap={() => onTap(strategy, portfolio)}
    >
      <span className={styles.chart}>
        <EquityChart strategy={strategy} color={chartColors[tag]} />
      </span>
      <span className={styles.name}>{name}</span>
      <span className={styles.figures}>
        <Info label={annualYield} value={`${apr ?? 0}%`} color="var(--success-on-container)" />
        <Info label={minimumAmount} value={XNum.moneyFormat(minimumInvestment ?? 0, { currency })} />
      </span>
    </ButtonWrapper>
  );
}

function Info({ label, value, color }: { label: string; value: string; color?: string }) {
  return (
    <span className={styles.info}>
      <span className={styles.label}>{label}</span>
      <span className={styles.value} style={{ color }}>
        {value}
      </span>
    </span>
  );
}
