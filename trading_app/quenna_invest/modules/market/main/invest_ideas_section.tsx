import { useMessages } from '~/core/generated/l10n';
import { SectionHeaderWithButton } from '~/core/src/common/presentation/layout/section_header_with_button';
import { useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { VelkorInvestIdeasRoute } from '~/trading_app/navigation/routes';
import { CardCarousel } from '~/trading_app/quenna_invest/modules/home/ui/cards/card_strip';
import { InvestIdeaCard } from '~/trading_app/quenna_invest/modules/market/invest_ideas/invest_idea_card';
import styles from './invest_ideas_section.module.css';
import type { VelkorMarketMainCubit } from './velkor_market_main_cubit';

/** The latest ideas, one beside the other. */
export function InvestIdeasSection({ cubit }: { cubit: VelkorMarketMainCubit }) {
  const { velkorInvestIdeasSectionTitle } = useMessages();
  const router = useRouter();
  const signals = useStateOf(cubit, ({ investIdeaSignals }) => investIdeaSignals);
  if (signals.length === 0) return null;
  return (
    <section>
      <div className={styles.header}>
        <SectionHeaderWithButton
          title={velkorInvestIdeasSectionTitle}
          onPressed={() => void router.push(VelkorInvestIdeasRoute())}
        />
      </div>
      <CardCarousel>
        {signals.map((signal) => (
          <div key={`${signal.signalId}`} className={styles.card}>
            <InvestIdeaCard signal={signal} heading="h3" />
          </div>
        ))}
      </CardCarousel>
    </section>
  );
}
