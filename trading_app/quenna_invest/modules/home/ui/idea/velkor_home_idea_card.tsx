import { useMessages } from '~/core/generated/l10n';
import { assetImage } from '~/core/src/common/config/assets/picture';
import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { VelkorSymbolLogo } from '~/trading_app/modules/market/common/velkor_symbol_logo';
import { VelkorInvestIdeasRoute } from '~/trading_app/navigation/routes';
import { CardLink } from '~/trading_app/quenna_invest/modules/home/ui/cards/card_link';
import { targetReturn, ticker } from '~/trading_app/quenna_invest/modules/market/invest_ideas/idea_texts';
import { InvestIdeaCardCubit } from '~/trading_app/quenna_invest/modules/market/invest_ideas/invest_idea_card_cubit';
import styles from './velkor_home_idea_card.module.css';

/** The newest investment idea. Without a `key` for each idea, a new one would show the instrument of the former. */
export function VelkorHomeIdeaCardView({ signal }: { signal: SignalModel }) {
  const messages = useMessages();
  const router = useRouter();
  const { symbol, snapshot } = useStateOf(useHolder(() => new InvestIdeaCardCubit(signal)));
  const percent = targetReturn(signal);
  return (
    <ButtonWrapper
      className={styles.card}
      style={{ backgroundImage: assetImage('assets/images/velkor_home_idea_card_bg.svg') }}
      onTap={() => void router.push(VelkorInvestIdeasRoute())}
    >
      <span className={styles.top}>
        <VelkorSymbolLogo
          imageUrl={snapshot?.image ?? null}
          size="calc(48 * var(--w))"
          borderRadius="calc(12 * var(--w))"
          name={symbol?.symbol ?? null}
        />
        <span className={styles.name}>
          <span className={styles.line}>{snapshot?.symbolName}</span>
          <span className={styles.label}>{ticker(signal)}</span>
        </span>
        <span className={styles.target}>
          <span className={styles.percent}>{`${percent > 0 ? '+' : ''}${percent}%`}</span>
          <span className={styles.label}>{messages.velkorTargetLabel}</span>
        </span>
      </span>
      <span className={styles.description}>
        <span>{signal.comment}</span>
      </span>
      <CardLink text={messages.velkorMoreIdeas} />
    </ButtonWrapper>
  );
}
