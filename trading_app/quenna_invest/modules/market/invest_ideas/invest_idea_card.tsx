import { useMessages } from '~/core/generated/l10n';
import { assetImage } from '~/core/src/common/config/assets/picture';
import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { isBuy, targetReturn, titleOf } from './idea_texts';
import styles from './invest_idea_card.module.css';
import { InvestIdeaCardCubit } from './invest_idea_card_cubit';
import { InvestIdeaSheet } from './invest_idea_sheet';

interface InvestIdeaCardProps {
  signal: SignalModel;
  /** How screen readers rank the title: one below the heading that the card stands under. */
  heading: 'h2' | 'h3';
}

/** An investment idea. Without a `key` for each idea, a new one would show the instrument of the former. */
export function InvestIdeaCard({ signal, heading: Heading }: InvestIdeaCardProps) {
  const messages = useMessages();
  const cubit = useHolder(() => new InvestIdeaCardCubit(signal));
  const state = useStateOf(cubit);
  const background = `assets/images/velkor_invest_idea_${isBuy(signal) ? 'buy' : 'sell'}_bg.svg`;

  function showDetails() {
    cubit.load();
    void showCustomBottomSheet((close) => <InvestIdeaSheet signal={signal} cubit={cubit} onClosed={close} />, {
      constraints: {},
    });
  }
  return (
    <article className={styles.card}>
      <header className={styles.top} style={{ backgroundImage: assetImage(background) }}>
        <span className={styles.tag}>{isBuy(signal) ? messages.velkorBuyingTag : messages.velkorSellingTag}</span>
        <Heading className={styles.title}>{titleOf(signal, state)}</Heading>
      </header>
      <p className={styles.description}>{signal.comment}</p>
      <dl className={styles.figures}>
        <dt>{messages.velkorTargetReturn}</dt>
        <dd className={styles.return}>{targetReturn(signal)}%</dd>
        <dt>{messages.velkorInvestIdeaValidUntilPrefix}</dt>
        <dd>{signal.validTo && XDateTime.formatDate(signal.validTo)}</dd>
      </dl>
      <div className={styles.button}>
        <AppButton
          text={messages.velkorInvestIdeaDetailsButton}
          look="ghostAccent"
          style={{ backgroundColor: 'var(--surface-bar)' }}
          onPressed={showDetails}
        />
      </div>
    </article>
  );
}
