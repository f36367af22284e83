import { useMemo, useRef, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { BlurAppBar } from '~/core/src/common/presentation/app_bars/blur_app_bar';
import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { SectionCaption } from '~/core/src/common/presentation/layout/section_caption';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { haptics } from '~/platform/haptics';
import { sl } from '~/platform/locator';
import { useReaction, useStateOf } from '~/platform/use_holder';
import { ProfileCubit } from '~/trading_app/modules/profile/presentation/profile/profile_cubit';
import { AdvicesCubit } from '~/trading_app/modules/strategy/presentation/advices/advices_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { RecommendationsWidget } from './recommendations_widget';
import { StrategyCard } from './strategy_card';
import { arrangeStrategies, groupByTag } from './strategy_catalogue';
import styles from './strategy_screen.module.css';
import { tagIcon } from './strategy_tag_look';

/** All strategies, by what the client follows and may follow. */
export function StrategyScreen() {
  const messages = useMessages();
  const bloc = sl(ConnectedStrategiesBloc);
  const { strategies, portfolios } = useStateOf(bloc);
  const riskProfileId = useStateOf(sl(ProfileCubit), ({ user }) => user.riskProfileId);
  const catalogue = useMemo(
    () => arrangeStrategies(strategies, portfolios, riskProfileId),
    [strategies, portfolios, riskProfileId],
  );
  const { connected, recommended, other, all } = catalogue;
  const tags = new Set([connected, recommended, other, all].flatMap((list) => [...groupByTag(list).keys()]));
  const lists = useRef<HTMLDivElement>(null);
  useReaction(bloc, ({ status, message }) => status === 'error' && message, showOverlayError);

  function refresh() {
    void bloc.get();
    void sl(AdvicesCubit).get();
    haptics.medium();
  }
  /** Prefers a group of strategies that the client does not follow yet. */
  function scrollTo(tag: string) {
    const groups = [...(lists.current?.querySelectorAll<HTMLElement>('[data-tag]') ?? [])];
    const fitting = groups.filter(({ dataset }) => dataset.tag === tag);
    const group = fitting.find(({ dataset }) => dataset.connected === undefined) ?? fitting[0];
    group?.scrollIntoView({ behavior: 'smooth' });
  }

  return (
    <AppScaffold appBar={<BlurAppBar title={messages.strategies} />} extendBodyBehindAppBar isDocked={false}>
      <RefreshIndicator onRefresh={refresh}>
        <div ref={lists} className={styles.page}>
          {[...tags].map(
            (tag) =>
              tag !== null && (
                <AppLineButton.leadedAndArrowed
                  key={tag}
                  leading={<Picture path="assets/icons/communications7.svg" width="24px" height="24px" />}
                  title={tag}
                  onPressed={() => scrollTo(tag)}
                />
              ),
          )}
          <RecommendationsWidget />
          <StrategyList title={messages.nConnected(connected.length)} strategies={connected} isConnected />
          <StrategyList title={messages.availableStrategies} strategies={recommended} hasChips />
          <StrategyList
            title={messages.otherStrategy}
            warning={messages.strategiesDoNotMatchProfile}
            strategies={other}
            hasChips
          />
          <StrategyList title={messages.allStrategies} strategies={all} />
        </div>
      </RefreshIndicator>
    </AppScaffold>
  );
}

interface StrategyListProps {
  title: string;
  warning?: string;
  strategies: readonly StrategyModel[];
  /** Whether the client chooses which tags are shown. */
  hasChips?: boolean;
  isConnected?: boolean;
}

function StrategyList({ title, warning, strategies, hasChips = false, isConnected = false }: StrategyListProps) {
  const messages = useMessages();
  const portfolios = useStateOf(sl(ConnectedStrategiesBloc), (state) => state.portfolios);
  const [chosen, setChosen] = useState<readonly string[]>([]);
  if (strategies.length === 0) return null;
  const toggle = (tag: string) =>
    setChosen(chosen.includes(tag) ? chosen.filter((one) => one !== tag) : [...chosen, tag]);
  const tags = [...groupByTag(strategies).keys()].filter((tag) => tag !== null);
  return (
    <section className={styles.list}>
      <h2 className={styles.title}>{title}</h2>
      {hasChips && (
        <div className={styles.chips}>
          <AppChipButton text={messages.all} isSelected={chosen.length === 0} onPressed={() => setChosen([])} />
          {tags.map((tag) => {
            const icon = tagIcon(tag, messages);
            return (
              <AppChipButton
                key={tag}
                text={tag}
                icon={icon && <Picture path={icon} width="16px" />}
                isSelected={chosen.includes(tag)}
                onPressed={() => toggle(tag)}
              />
            );
          })}
        </div>
      )}
      {warning && (
        <p className={styles.warning}>
          <Picture path="assets/icons/error_fill.svg" color="var(--warning-default)" width="24px" height="24px" />
          {warning}
        </p>
      )}
      {[...groupByTag(strategies, chosen)].map(([tag, group]) => (
        <div
          key={tag}
          className={`${styles.group} ${tag === messages.premium ? styles.premium : ''}`}
          data-tag={tag}
          data-connected={isConnected || undefined}
        >
          {tag !== null && !isConnected && <SectionCaption text={tag} />}
          {group.map((strategy) => (
            <StrategyCard
              key={String(strategy.strategyId)}
              strategy={strategy}
              portfolio={portfolios.find(({ strategyId }) => strategyId === strategy.strategyId)}
              tag={isConnected ? null : tag}
            />
          ))}
        </div>
      ))}
    </section>
  );
}
