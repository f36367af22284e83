import { useMessages } from '~/core/generated/l10n';
import { showOverlaySuccess } from '~/core/src/common/presentation/overlays/notices';
import { copyText } from '~/platform/clipboard';
import { openOutside } from '~/platform/open_outside';
import { useStateOf } from '~/platform/use_holder';
import type { VelkorAssetDetailRowData } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/asset_detail_rows';
import type { VelkorAssetDetailsCubit } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_cubit';
import { AboutCompany } from './about_company';
import { AssetDetailSectionCard } from './asset_detail_section_card';
import tab from './asset_tab.module.css';

export function DetailsTab({ cubit }: { cubit: VelkorAssetDetailsCubit }) {
  const messages = useMessages();
  const { main, trading, company, description } = useStateOf(cubit, (state) => ({
    main: state.mainDetails,
    trading: state.tradingDetails,
    company: state.companyDetails,
    description: state.descriptionText,
  }));

  async function onRowTap({ value, isCopyable }: VelkorAssetDetailRowData) {
    if (isCopyable) {
      await copyText(value);
      showOverlaySuccess(messages.requisitesCopied);
    } else {
      await openOutside(value);
    }
  }
  return (
    <div className={tab.tab}>
      <section>
        <h2 className={tab.heading}>{messages.assetMainSection}</h2>
        <AssetDetailSectionCard rows={main} onRowTap={onRowTap} />
      </section>
      <section>
        <h2 className={tab.heading}>{messages.assetTradingParameters}</h2>
        <AssetDetailSectionCard rows={trading} onRowTap={onRowTap} />
      </section>
      <AboutCompany description={description} readMoreId="asset_details_screen_details_read_more_button" />
      {company.length > 0 && <AssetDetailSectionCard rows={company} onRowTap={onRowTap} />}
    </div>
  );
}
