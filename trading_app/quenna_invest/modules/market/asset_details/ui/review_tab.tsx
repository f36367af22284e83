import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { OrdersRoute } from '~/trading_app/navigation/routes';
import type { VelkorAssetDetailsCubit } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_cubit';
import type { AssetInfoDialogType } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_state';
import { showPriceAlertSheet } from '~/trading_app/quenna_invest/modules/market/price_alerts/price_alert_create_sheet';
import { AboutCompany } from './about_company';
import { AssetInfoCard } from './asset_info_card';
import { AssetLineChart } from './asset_line_chart';
import tab from './asset_tab.module.css';
import styles from './review_tab.module.css';

interface ReviewTabProps {
  cubit: VelkorAssetDetailsCubit;
  onInfoTap: (type: AssetInfoDialogType) => void;
}

const infoIds: Readonly<Record<AssetInfoDialogType, string>> = {
  longRisk: 'asset_details_screen_long_risk_info_button',
  shortRisk: 'asset_details_screen_short_risk_info_button',
};

export function ReviewTab({ cubit, onInfoTap }: ReviewTabProps) {
  const messages = useMessages();
  const router = useRouter();
  const description = useStateOf(cubit, ({ descriptionText }) => descriptionText);

  function setPriceAlert() {
    const { symbol, snapshot, headerTitle: title, alertFormat } = cubit.state;
    const { id: symbolId } = symbol;
    if (symbolId) showPriceAlertSheet({ symbolId, title, ...alertFormat, currentPrice: snapshot?.price ?? null });
  }
  return (
    <div className={tab.tab}>
      <Price cubit={cubit} />
      <Chart cubit={cubit} />
      <div className={styles.buttons}>
        <AppButton
          look="tonal"
          text={messages.notifications}
          leading={<Icon name="bell" />}
          onPressed={setPriceAlert}
        />
        <AppButton
          look="tonal"
          text={messages.applications}
          leading={<Icon name="newsstand" />}
          onPressed={() => void router.push(OrdersRoute())}
        />
      </div>
      <Cards cubit={cubit} onInfoTap={onInfoTap} />
      <AboutCompany description={description} readMoreId="asset_details_screen_review_read_more_button" />
    </div>
  );
}

function Icon({ name }: { name: string }) {
  return <Picture path={`assets/icons/${name}.svg`} color="var(--text-primary)" width="20px" height="20px" />;
}

function Price({ cubit }: Pick<ReviewTabProps, 'cubit'>) {
  const { priceText, changeText, isChangeNegative } = useStateOf(
    cubit,
    ({ priceText, changeText, isChangeNegative }) => ({ priceText, changeText, isChangeNegative }),
  );
  return (
    <div className={styles.price}>
      <p className={styles.amount}>{priceText}</p>
      <p className={isChangeNegative ? tab.fall : tab.rise}>{changeText}</p>
    </div>
  );
}

function Chart({ cubit }: Pick<ReviewTabProps, 'cubit'>) {
  const chart = useStateOf(cubit, ({ graph, selectedTimeframe, isGraphLoading, securityType, currency, symbol }) => ({
    graph,
    period: selectedTimeframe,
    isLoading: isGraphLoading,
    type: securityType,
    currency,
    decimals: symbol.decimals,
  }));
  return <AssetLineChart {...chart} onPeriodChanged={(period) => cubit.changeTimeframe(period)} />;
}

function Cards({ cubit, onInfoTap }: Pick<ReviewTabProps, 'cubit' | 'onInfoTap'>) {
  const cards = useStateOf(cubit, ({ reviewCards }) => reviewCards);
  return (
    <div className={styles.cards}>
      {cards.map(({ title, value, dialogType: type }) => (
        <AssetInfoCard
          key={title}
          label={title}
          value={value}
          {...(type && { onTap: () => onInfoTap(type), id: infoIds[type] })}
        />
      ))}
    </div>
  );
}
