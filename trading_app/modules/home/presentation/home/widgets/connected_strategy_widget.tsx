import { useMessages } from '~/core/generated/l10n';
import { assetImage } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { StrategyDetailRoute } from '~/trading_app/navigation/routes';
import styles from './connected_strategy_widget.module.css';

/** The strategy that an account follows; nothing for an account that follows none. */
export function ConnectedStrategyWidget({ account }: { account: AccountModel }) {
  const { nConnected, author } = useMessages();
  const router = useRouter();
  const { portfolios, connectedStrategies } = useStateOf(sl(ConnectedStrategiesBloc));
  const portfolio = portfolios.find(({ accountId }) => accountId === account.accountId);
  const strategy = connectedStrategies.find(({ strategyId }) => strategyId === portfolio?.strategyId);
  if (portfolio === undefined || !strategy?.strategyId) return null;

  const placeholder = StrategyModel.empty(strategy.strategyId);
  const background = assetImage('assets/images/velkor_strategy_bg_4.svg');
  return (
    <section>
      <h2 className={styles.caption}>{nConnected(connectedStrategies.length)}</h2>
      <ButtonWrapper
        className={styles.card}
        style={{ backgroundImage: background }}
        onTap={() => void router.push(StrategyDetailRoute({ strategy: placeholder, portfolio, account }))}
      >
        <span className={styles.name}>{strategy.name ?? portfolio.strategyName ?? '-'}</span>
        {strategy.authorName && (
          <span className={styles.author}>
            {strategy.authorName}
            <span className={styles.caption}>{author}</span>
          </span>
        )}
        {strategy.authorAvatar && <img className={styles.avatar} src={strategy.authorAvatar} alt="" />}
      </ButtonWrapper>
    </section>
  );
}
