import { useMessages } from '~/core/generated/l10n';
import { assetImage } from '~/core/src/common/config/assets/picture';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { AppTag } from '~/core/src/common/presentation/layout/app_tag';
import { XNum } from '~/core/src/extensions/num_extension';
import { useRouter } from '~/platform/router/router_view';
import { StrategyDetailRoute } from '~/trading_app/navigation/routes';
import { EquityChart } from './equity_chart';
import styles from './strategy_card.module.css';
import { strategyBackground } from './strategy_tag_look';

interface StrategyCardProps {
  strategy: StrategyModel;
  /** The client's account that follows it. */
  portfolio: PortfolioModel | undefined;
  /** The tag of the group in which the card stands. */
  tag?: string | null;
}

/** A strategy with its author and what it promises. */
export function StrategyCard({ strategy, portfolio, tag }: StrategyCardProps) {
  const messages = useMessages();
  const router = useRouter();
  const { authorName, authorAvatar, name, riskLevelName, minimumInvestment, currency, apr } = strategy;
  const background = strategyBackground(tag ? [tag] : (strategy.tags ?? []), messages);
  const minimum = XNum.moneyFormat(minimumInvestment ?? 0, { currency });
  return (
    <ButtonWrapper
      className={styles.card}
      onTap={() => void router.push(StrategyDetailRoute({ strategy, ...(portfolio && { portfolio }) }))}
    >
      <span className={styles.face} style={{ backgroundImage: assetImage(background) }}>
        {authorAvatar && <img className={styles.avatar} src={authorAvatar} alt="" />}
        <span>{authorName}</span>
        <span className={styles.caption}>{messages.author}</span>
        <span className={styles.name}>{name}</span>
        <span className={styles.tags}>
          {riskLevelName && <AppTag text={riskLevelName} />}
          <AppTag text={messages.fromValue(minimum)} />
        </span>
      </span>
      <span className={styles.promise}>
        <span>
          <span className={styles.apr}>{`${messages.to} ${apr ?? 0}%`}</span>
          <span className={styles.caption}>{messages.annualReturn}</span>
        </span>
        <span className={styles.chart}>
          <EquityChart strategy={strategy} color="var(--success-on-container)" />
        </span>
      </span>
    </ButtonWrapper>
  );
}
