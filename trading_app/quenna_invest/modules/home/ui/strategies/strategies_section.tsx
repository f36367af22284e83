import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import { SectionCaption } from '~/core/src/common/presentation/layout/section_caption';
import { useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { StrategyDetailRoute } from '~/trading_app/navigation/routes';
import {
  IterableEntriesVelkorStrategyTagX,
  IterableVelkorStrategyTagX,
  VelkorStrategyTagX,
} from '~/trading_app/quenna_invest/modules/home/common/velkor_strategy_tag';
import type { VelkorStrategiesCubit } from '~/trading_app/quenna_invest/modules/home/cubit/velkor_strategies_cubit';
import type { ListType } from '~/trading_app/quenna_invest/modules/home/cubit/velkor_strategies_state';
import styles from './strategies_section.module.css';
import { VelkorStrategyCard } from './velkor_strategy_card';

interface StrategiesSectionProps {
  title: string;
  type: ListType;
  cubit: VelkorStrategiesCubit;
}

/** One list of strategies, grouped by tag. */
export function StrategiesSection({ title, type, cubit }: StrategiesSectionProps) {
  const messages = useMessages();
  const router = useRouter();
  const state = useStateOf(cubit);
  const tags = [...state[`${type}Strategies`].keys()];
  if (tags.length === 0) return null;
  const open = (strategy: StrategyModel, portfolio?: PortfolioModel) =>
    void router.push(StrategyDetailRoute({ strategy, ...(portfolio && { portfolio }) }));
  const groups = IterableEntriesVelkorStrategyTagX.sortedByTag(state[`${type}StrategiesFiltered`]);
  return (
    <section>
      <h2 className={styles.title}>{title}</h2>
      <div className={styles.chips}>
        <Chip
          text={messages.all}
          isSelected={state[`${type}SelectedAll`]}
          onPressed={() => cubit.setSelectedAll(type)}
        />
        {IterableVelkorStrategyTagX.sortedByTag(tags).map((tag) => (
          <Chip
            key={tag}
            text={VelkorStrategyTagX.label(tag, messages)}
            icon={VelkorStrategyTagX.icon(tag)}
            isSelected={state[`${type}SelectedTags`].has(tag)}
            onPressed={() => cubit.toggleTag(type, tag)}
          />
        ))}
      </div>
      {groups.map(([tag, strategies]) => (
        <div key={tag} className={styles.group} data-tag={tag}>
          <SectionCaption text={VelkorStrategyTagX.label(tag, messages)} />
          {strategies.map((strategy) => (
            <VelkorStrategyCard
              key={String(strategy.strategyId)}
              strategy={strategy}
              portfolio={state.portfolios.find(({ strategyId }) => strategyId === strategy.strategyId)}
              onTap={open}
            />
          ))}
        </div>
      ))}
    </section>
  );
}

interface ChipProps {
  text: string;
  icon?: string | null;
  isSelected: boolean;
  onPressed: () => void;
}

function Chip({ icon = null, ...chip }: ChipProps) {
  return (
    <AppChipButton
      {...chip}
      icon={icon && <Picture path={icon} width="calc(16 * var(--w))" />}
      style={{ padding: 'calc(8 * var(--h)) calc(12 * var(--w))', borderRadius: 20, font: 'var(--body-default)' }}
    />
  );
}
