import { useMessages } from '~/core/generated/l10n';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import type { AssetIndicatorDialogType } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/indicators_view';
import styles from './dialogs.module.css';

export function showIndicatorDialog(type: AssetIndicatorDialogType): void {
  void showCustomBottomSheet(() => <Indicator type={type} />, { constraints: {} });
}

function Indicator({ type }: { type: AssetIndicatorDialogType }) {
  const messages = useMessages();
  const { title, what, why } = {
    companyValue: {
      title: messages.assetCompanyValue,
      what: messages.assetCompanyValueWhatIs,
      why: messages.assetCompanyValueWhy,
    },
    revenue: { title: messages.assetRevenue, what: messages.assetRevenueWhatIs, why: messages.assetRevenueWhy },
    netIncome: { title: messages.assetNetIncome, what: messages.assetNetIncomeWhatIs, why: messages.assetNetIncomeWhy },
  }[type];
  return (
    <article className={styles.dialog}>
      <h2 className={styles.title}>{title}</h2>
      <section>
        <h3 className={styles.heading}>{messages.assetWhatIsThis}</h3>
        <p className={styles.text}>{what}</p>
      </section>
      <section>
        <h3 className={styles.heading}>{messages.assetWhatItMeansForInvestor}</h3>
        <p className={styles.text}>{why}</p>
      </section>
    </article>
  );
}
