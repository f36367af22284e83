import { useRef } from 'react';
import { CoreL10n, useMessages } from '~/core/generated/l10n';
import { BlurAppBar } from '~/core/src/common/presentation/app_bars/blur_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { haptics } from '~/platform/haptics';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { ListMessage } from '~/trading_app/core/common/list_message';
import { useTabScroll } from '~/trading_app/modules/common/presentation/nav_bar/tab_scroll';
import { useLocaleChange } from '~/trading_app/modules/profile/presentation/settings/use_locale_change';
import type { VelkorStrategyTag } from '~/trading_app/quenna_invest/modules/home/common/velkor_strategy_tag';
import { VelkorStrategiesCubit } from '~/trading_app/quenna_invest/modules/home/cubit/velkor_strategies_cubit';
import { StrategiesSection } from './strategies_section';
import { TagRows } from './tag_rows';
import styles from './velkor_strategies_screen.module.css';

/** The strategies that the client follows or could follow. */
export function VelkorStrategiesScreen() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new VelkorStrategiesCubit());
  const state = useStateOf(cubit);
  const scroll = useTabScroll('strategy');
  const sections = useRef<HTMLDivElement>(null);
  useLocaleChange(() => void cubit.get());
  useLongReturn(() => cubit.get());

  function refresh() {
    void cubit.get();
    haptics.medium();
  }
  /** Scrolls to the first group with this tag, in whichever section that is. */
  function scrollToTag(tag: VelkorStrategyTag) {
    // A double tap would also open the strategy that has scrolled under the finger.
    router.blockTaps();
    sections.current?.querySelector(`[data-tag=${tag}]`)?.scrollIntoView({ behavior: 'smooth' });
  }
  // Armenian letters are wider.
  const titleStyle = { font: CoreL10n.locale === 'hy' ? 'var(--h2)' : undefined };
  return (
    <AppScaffold
      appBar={<BlurAppBar title={messages.velkorStrategiesScreenTitle} titleStyle={titleStyle} />}
      extendBodyBehindAppBar
      isDocked={false}
    >
      <RefreshIndicator onRefresh={refresh} displacement={20}>
        <div ref={scroll} className={styles.content}>
          <p className={styles.info}>{messages.velkorStrategiesInfo}</p>
          {state.status === 'error' && state.tags.size === 0 && (
            <ListMessage text={state.message} onRefresh={() => void cubit.get()} />
          )}
          <TagRows state={state} onTap={scrollToTag} />
          <div ref={sections} className={styles.sections}>
            <StrategiesSection title={messages.velkorConnectedPortfoliosTitle} type="connected" cubit={cubit} />
            <StrategiesSection title={messages.velkorAvailablePortfoliosTitle} type="suitable" cubit={cubit} />
            <StrategiesSection title={messages.velkorOtherPortfoliosTitle} type="other" cubit={cubit} />
          </div>
        </div>
      </RefreshIndicator>
    </AppScaffold>
  );
}
