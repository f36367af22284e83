import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppHtml } from '~/core/src/common/presentation/layout/app_html';
import type { InvestAssetsModel } from '~/trading_app/modules/profile/data/models/invest_assets/invest_assets_model';
import { InvestProfileEnum } from '~/trading_app/modules/profile/domain/models/invest_profile_enum';
import { InvestAssetCard } from './invest_asset_card';
import styles from './invest_profile.module.css';

interface InvestmentProfileWidgetProps {
  type: InvestProfileEnum;
  /** What the partner broker offers to this type. */
  asset: InvestAssetsModel | undefined;
  title: string | null;
}

export function InvestmentProfileWidget({ type, asset, title }: InvestmentProfileWidgetProps) {
  const { yourInvestmentProfile } = useMessages();
  return (
    <div className={styles.page}>
      <div className={styles.picture}>
        <Picture path={InvestProfileEnum.getImage(type)} height="calc(200 * var(--h))" />
      </div>
      <div>
        <p className={styles.caption}>{yourInvestmentProfile}</p>
        {title && <h2 className={styles.heading}>{title}</h2>}
      </div>
      <AppHtml html={asset?.text ?? InvestProfileEnum.getDescription(type)} />
      {asset && <InvestAssetCard asset={asset} />}
    </div>
  );
}
