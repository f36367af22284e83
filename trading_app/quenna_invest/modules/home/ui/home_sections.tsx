import type { PropsWithChildren } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { SectionCaption } from '~/core/src/common/presentation/layout/section_caption';
import { LoadingCard } from '~/core/src/common/presentation/loaders/loading_card';
import { sl } from '~/platform/locator';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { VelkorHomeCubit } from '~/trading_app/quenna_invest/modules/home/cubit/velkor_home_cubit';
import { AvailableStrategies } from './cards/available_strategies';
import { BannersView } from './cards/banners_view';
import { VelkorConnectedPortfolioCard } from './cards/velkor_connected_portfolio_card';
import { VelkorEventsCard } from './cards/velkor_events_card';
import styles from './home_sections.module.css';
import { VelkorHomeIdeaCardView } from './idea/velkor_home_idea_card';

/**
 * The strategy that the account follows, others to follow, forecasts, and the newest idea. Each `LoadingCard` is as high
 * as what takes its place: otherwise the sections below would jump.
 */
export function HomeSections() {
  const messages = useMessages();
  const home = useProvided(VelkorHomeCubit);
  const isKnown = useStateOf(home, (state) => state.isKnown);
  const isIdeaKnown = useStateOf(home, (state) => state.isIdeaKnown);
  const accountId = useStateOf(
    sl(BriefcaseBloc),
    ({ currentAccountOrNull }) => currentAccountOrNull?.accountId ?? null,
  );
  const portfolio = useStateOf(home, (state) => state.portfolioForAccount(accountId));
  const strategy = useStateOf(home, (state) => state.strategyForPortfolio(portfolio));
  const availableStrategies = useStateOf(home, (state) => state.availableStrategies);
  const ideaSignal = useStateOf(home, (state) => state.ideaSignal);
  const showBanners = useStateOf(home, (state) => state.showBanners);

  const events = (
    <Section>
      <VelkorEventsCard />
    </Section>
  );
  const followed = portfolio && (strategy || !isKnown) && (
    <Section caption={messages.velkorConnectedPortfolioTitle}>
      {strategy ? (
        <VelkorConnectedPortfolioCard strategy={strategy} portfolio={portfolio} />
      ) : (
        <LoadingCard height="calc(132 * var(--h))" />
      )}
    </Section>
  );
  const available = isKnown ? (
    availableStrategies.length > 0 && <AvailableStrategies strategies={availableStrategies} />
  ) : (
    <Section caption={messages.velkorAvailableStrategiesHomeTitle}>
      <LoadingCard height="calc(38 * var(--w) + 24 * var(--h) + 85 * var(--f))" />
    </Section>
  );
  return (
    <>
      {followed}
      {followed && events}
      {available}
      {!followed && events}
      {showBanners && <BannersView />}
      {(ideaSignal || !isIdeaKnown) && (
        <Section caption={messages.velkorIdeasSectionTitle}>
          {ideaSignal ? (
            <VelkorHomeIdeaCardView key={String(ideaSignal.signalId)} signal={ideaSignal} />
          ) : (
            <LoadingCard height="calc(48 * var(--w) + 90 * var(--h) + 72 * var(--f))" />
          )}
        </Section>
      )}
    </>
  );
}

function Section({ caption, children }: PropsWithChildren<{ caption?: string }>) {
  return (
    <section className={styles.section}>
      {caption && <SectionCaption text={caption} />}
      {children}
    </section>
  );
}
