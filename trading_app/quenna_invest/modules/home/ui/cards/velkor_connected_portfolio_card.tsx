import { useMessages } from '~/core/generated/l10n';
import { assetImage, Picture } from '~/core/src/common/config/assets/picture';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { useRouter } from '~/platform/router/router_view';
import { StrategyDetailRoute } from '~/trading_app/navigation/routes';
import {
  getVelkorHomeStrategyCardBg,
  getVelkorStrategyCardImage,
  getVelkorStrategyTag,
} from '~/trading_app/quenna_invest/modules/home/common/velkor_strategy_tag';
import { CardLink } from './card_link';
import styles from './velkor_connected_portfolio_card.module.css';

interface VelkorConnectedPortfolioCardProps {
  strategy: StrategyModel;
  portfolio: PortfolioModel;
}

/** The strategy that the selected account follows. */
export function VelkorConnectedPortfolioCard({ strategy, portfolio }: VelkorConnectedPortfolioCardProps) {
  const messages = useMessages();
  const router = useRouter();
  const tag = getVelkorStrategyTag(strategy);
  const apr = strategy.apr ?? 0;
  const [icon, color, status] = portfolio.topUpNeeded
    ? ['clock_filled', 'var(--warning-default)', messages.portfolioStatusPending]
    : ['check_circle-fill', 'var(--success-on-container)', messages.portfolioStatusActive];
  return (
    <ButtonWrapper
      className={styles.card}
      style={{ backgroundImage: assetImage(getVelkorHomeStrategyCardBg(tag)) }}
      onTap={() => void router.push(StrategyDetailRoute({ strategy, portfolio }))}
    >
      <span className={styles.picture}>
        <Picture path={getVelkorStrategyCardImage(tag)} height="calc(170 * var(--h))" />
      </span>
      <span className={styles.name}>{strategy.name}</span>
      <span className={styles.yield}>
        {messages.yield}
        <span className={styles.percent}>{`${apr >= 1 ? '+' : ''}${apr}%`}</span>
      </span>
      <CardLink text={messages.detailed} />
      <span className={styles.badge}>
        <Picture
          path={`assets/icons/${icon}.svg`}
          color={color}
          width="calc(18 * var(--w))"
          height="calc(18 * var(--w))"
        />
        {status}
      </span>
    </ButtonWrapper>
  );
}
