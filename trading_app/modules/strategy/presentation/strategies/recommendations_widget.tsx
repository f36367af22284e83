import { useMessages } from '~/core/generated/l10n';
import { assetImage } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { AdvicesCubit } from '~/trading_app/modules/strategy/presentation/advices/advices_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { AdvicesRoute } from '~/trading_app/navigation/routes';
import styles from './recommendations_widget.module.css';

/** Tells how many advices wait for the client, on one account or all. Accounts that trade by themselves have none. */
export function RecommendationsWidget({ account }: { account?: AccountModel }) {
  const messages = useMessages();
  const router = useRouter();
  const accountId = account?.accountId ?? null;
  const isMeant = (one: { accountId: AccountModel['accountId'] }) => accountId === null || one.accountId === accountId;
  const portfolio = useStateOf(sl(ConnectedStrategiesBloc), ({ portfolios }) => portfolios.find(isMeant));
  const count = useStateOf(
    sl(AdvicesCubit),
    ({ items }) => items.filter((advice) => advice.status === 'pending' && isMeant(advice)).length,
  );
  if (portfolio?.autofollow || (count === 0 && portfolio === undefined)) return null;
  const [title, text] =
    count === 0
      ? [messages.noRecommendations, messages.strategyRecommendationsPlaceholder]
      : [messages.nRecommendations(count), messages.newTradingIdeasStrategy];
  return (
    <ButtonWrapper
      className={styles.card}
      style={{ backgroundImage: assetImage('assets/images/velkor_recommendation_bg.svg') }}
      onTap={() => void router.push(AdvicesRoute(account && { account }))}
    >
      <span className={styles.title}>{title}</span>
      <span className={styles.text}>{text}</span>
      {count > 0 && <span className={styles.link}>{messages.toSee}</span>}
    </ButtonWrapper>
  );
}
