import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import {
  IterableVelkorStrategyTagX,
  type VelkorStrategyTag,
  VelkorStrategyTagX,
} from '~/trading_app/quenna_invest/modules/home/common/velkor_strategy_tag';
import type { VelkorStrategiesState } from '~/trading_app/quenna_invest/modules/home/cubit/velkor_strategies_state';
import styles from './tag_rows.module.css';

interface TagRowsProps {
  state: VelkorStrategiesState;
  onTap: (tag: VelkorStrategyTag) => void;
}

/** One row for each tag but "other", unless the filters hide its strategies. A tap leads to them. */
export function TagRows({ state, onTap }: TagRowsProps) {
  const messages = useMessages();
  const { tags, suitableSelectedTags, otherSelectedTags } = state;
  const isOffered = (tag: VelkorStrategyTag) =>
    [suitableSelectedTags, otherSelectedTags].some((selected) => selected.size === 0 || selected.has(tag));
  return (
    <div className={styles.rows}>
      {IterableVelkorStrategyTagX.sortedByTag(tags).map((tag) => {
        const icon = VelkorStrategyTagX.icon(tag);
        if (icon === null || !isOffered(tag)) return null;
        return (
          <AppLineButton.leadedAndArrowed
            key={tag}
            borderRadius={24}
            leading={<Picture path={icon} width="100%" />}
            title={VelkorStrategyTagX.label(tag, messages)}
            onPressed={() => onTap(tag)}
          />
        );
      })}
    </div>
  );
}
