import { useMessages } from '~/core/generated/l10n';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { EmptyNote } from '~/core/src/common/presentation/layout/empty_note';
import { useStateOf } from '~/platform/use_holder';
import type { VelkorAssetDetailsCubit } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_cubit';
import tab from './asset_tab.module.css';
import styles from './dividends_tab.module.css';
import { Researched } from './researched';

export function DividendsTab({ cubit }: { cubit: VelkorAssetDetailsCubit }) {
  const { insufficientData } = useMessages();
  return (
    <Researched cubit={cubit} otherwise={<EmptyNote text={insufficientData} />}>
      {() => (
        <div className={tab.tab}>
          <Payments cubit={cubit} />
          <History cubit={cubit} />
        </div>
      )}
    </Researched>
  );
}

function Payments({ cubit }: { cubit: VelkorAssetDetailsCubit }) {
  const messages = useMessages();
  const texts = useStateOf(cubit, ({ dividendTexts }) => dividendTexts);
  const metrics = [
    [messages.assetDividendYield, texts.dividendYieldText],
    [messages.assetPeriodicity, texts.dividendFrequencyText],
    [messages.assetNextExDate, texts.nextExDateText],
    [messages.assetNextPayment, texts.nextPaymentDateText],
  ];
  return (
    <section className={styles.payments}>
      <div className={tab.card}>
        <p className={tab.label}>{messages.assetLastPayment}</p>
        <p className={styles.amount}>{texts.lastDividendAmountText}</p>
        <p className={tab.label}>{texts.lastDividendSubtitle}</p>
      </div>
      <div className={`${tab.card} ${styles.metrics}`}>
        {metrics.map(([label, value]) => (
          <p key={label} className={styles.row}>
            <span className={tab.label}>{label}</span>
            <span className={tab.value}>{value}</span>
          </p>
        ))}
      </div>
    </section>
  );
}

function History({ cubit }: { cubit: VelkorAssetDetailsCubit }) {
  const { assetDividendHistory, assetNeverPaidDividends } = useMessages();
  const years = useStateOf(cubit, ({ dividendHistory }) => dividendHistory);
  return (
    <section>
      <h2 className={tab.heading}>{assetDividendHistory}</h2>
      {years.length === 0 && <EmptyNote text={assetNeverPaidDividends} />}
      <DividerColumn indent="0">
        {years.map(({ yearText, amountText, detailsText }) => (
          <div key={yearText} className={`${styles.row} ${styles.year}`}>
            <div>
              <p>{yearText}</p>
              {detailsText && <p className={styles.details}>{detailsText}</p>}
            </div>
            <span className={tab.value}>{amountText}</span>
          </div>
        ))}
      </DividerColumn>
    </section>
  );
}
