import { useMessages } from '~/core/generated/l10n';
import { AppChipRow } from '~/core/src/common/presentation/buttons/app_chip_row';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { SectionHeaderWithButton } from '~/core/src/common/presentation/layout/section_header_with_button';
import { useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { ListLoader, ListMessage } from '~/trading_app/core/common/list_message';
import { VelkorMarketLeadersRoute } from '~/trading_app/navigation/routes';
import { VelkorAssetLineItem } from '~/trading_app/quenna_invest/modules/market/common/velkor_asset_line_item';
import styles from './leaders_section.module.css';
import { MarketLeadersFilter } from './market_leaders_filter';
import type { VelkorMarketMainCubit } from './velkor_market_main_cubit';

/** The three instruments that lead the market today. */
export function LeadersSection({ cubit }: { cubit: VelkorMarketMainCubit }) {
  const { velkorMarketLeadersSectionTitle } = useMessages();
  const router = useRouter();
  const { isLoading, leadersFilter, leaders, message } = useStateOf(cubit);
  return (
    <section>
      <div className={styles.inset}>
        <SectionHeaderWithButton
          title={velkorMarketLeadersSectionTitle}
          onPressed={() => void router.push(VelkorMarketLeadersRoute())}
        />
      </div>
      <AppChipRow
        values={MarketLeadersFilter.values}
        selected={leadersFilter}
        titleOf={MarketLeadersFilter.getTitle}
        onSelected={(filter) => cubit.changeLeadersFilter(filter)}
      />
      <div className={styles.card}>
        {isLoading && <ListLoader />}
        {!isLoading && leaders.length === 0 && <ListMessage text={message} onRefresh={() => cubit.retry()} />}
        <DividerColumn>
          {leaders.map((snapshot) => (
            <VelkorAssetLineItem key={snapshot.symbol} snapshot={snapshot} />
          ))}
        </DividerColumn>
      </div>
    </section>
  );
}
