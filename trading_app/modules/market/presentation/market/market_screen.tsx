import type { ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { SecurityType, XSecureType } from '~/core/src/common/data/enums/security_type';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { BlurAppBar } from '~/core/src/common/presentation/app_bars/blur_app_bar';
import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { SectionHeaderWithButton } from '~/core/src/common/presentation/layout/section_header_with_button';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { ListLoader } from '~/trading_app/core/common/list_message';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { SearchIcon } from '~/trading_app/core/widgets/search_icon';
import { MarketSearchRoute, NavBarRoute, VelkorStrategiesRoute } from '~/trading_app/navigation/routes';
import { MarketBloc } from './market_bloc';
import styles from './market_screen.module.css';
import { MarketSnapshotItem } from './market_snapshot_item';
import { MarketStrategyItem } from './market_strategy_item';

const types = [SecurityType.stock, SecurityType.etf];
const ALL = 100;

/** The way to instruments and strategies, with a few of the best. */
export function MarketScreen() {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new MarketBloc());
  const { isLoading, strategies, upsOfTheDay, biddingLeaders } = useStateOf(bloc);

  const showLeaders = (orderBy: string) =>
    void router.push(MarketSearchRoute({ market: sl(AppRemoteConfig).market, orderBy, pageSize: ALL }));
  const instruments = (snapshots: readonly SymbolSnapshotModel[]) =>
    snapshots.map((snapshot) => <MarketSnapshotItem key={snapshot.symbol} snapshot={snapshot} />);
  return (
    <AppScaffold appBar={<BlurAppBar title={messages.markets} />} extendBodyBehindAppBar isDocked={false}>
      {isLoading ? (
        <ListLoader />
      ) : (
        <div className={styles.content}>
          <AppTextField
            value=""
            hintText={messages.search}
            prefixIcon={<SearchIcon />}
            onTap={() => void router.push(MarketSearchRoute())}
          />
          <div className={styles.types}>
            {types.map((type) => (
              <AppChipButton
                key={type}
                text={XSecureType.getName(type)}
                isSelected={false}
                style={{ borderRadius: 8 }}
                onPressed={() => void router.push(MarketSearchRoute({ type, pageSize: ALL }))}
              />
            ))}
          </div>
          <Section
            title={messages.followTheExperienced}
            subtitle={messages.strategyDealsCopy}
            onAll={() => void router.navigate(NavBarRoute.with([VelkorStrategiesRoute()]))}
          >
            {strategies.map((strategy) => (
              <MarketStrategyItem key={`${strategy.strategyId}`} strategy={strategy} />
            ))}
          </Section>
          <Section title={messages.dayGainers} onAll={() => showLeaders('changepct desc')}>
            {instruments(upsOfTheDay)}
          </Section>
          <Section title={messages.marketLeaders} onAll={() => showLeaders('volume desc')}>
            {instruments(biddingLeaders)}
          </Section>
        </div>
      )}
    </AppScaffold>
  );
}

interface SectionProps {
  title: string;
  subtitle?: string;
  onAll: () => void;
  children: ReactNode;
}

function Section({ title, subtitle, onAll, children }: SectionProps) {
  return (
    <section>
      <SectionHeaderWithButton title={title} {...(subtitle && { subtitle })} onPressed={onAll} />
      <div className={styles.card}>
        <AppCard borderRadius={12}>
          <DividerColumn>{children}</DividerColumn>
        </AppCard>
      </div>
    </section>
  );
}
