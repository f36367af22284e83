import { useMessages } from '~/core/generated/l10n';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { XString } from '~/core/src/extensions/string_extension';
import type { InvestAssetsModel } from '~/trading_app/modules/profile/data/models/invest_assets/invest_assets_model';
import styles from './invest_profile.module.css';

interface InvestAssetCardProps {
  asset: InvestAssetsModel;
  /** Shows the type of investor above the figures. */
  showHeader?: boolean;
}

/** The return and the risk that a type of investor can expect. */
export function InvestAssetCard({ asset, showHeader = false }: InvestAssetCardProps) {
  const messages = useMessages();
  const { expectedRub, extractFirstSentence, investorType, params } = asset;
  const horizon = params?.investmentHorizon ?? null;
  const risk = params?.acceptableRiskRUB ?? null;
  return (
    <AppCard padding="calc(20 * var(--h)) calc(20 * var(--h)) calc(8 * var(--h))">
      {showHeader && (
        <header className={styles.type}>
          <h3>{investorType}</h3>
          {extractFirstSentence && <p>{extractFirstSentence}</p>}
          {horizon !== null && <p>{`${XString.formatYears(messages.investmentHorizon, horizon)}.`}</p>}
        </header>
      )}
      <p className={styles.caption}>{messages.inRubles}</p>
      <DividerColumn indent="0">
        <Figure label={messages.annualReturn} value={expectedRub} />
        <Figure label={messages.acceptableRisk} value={risk === null ? '' : `${risk}%`} />
      </DividerColumn>
    </AppCard>
  );
}

function Figure({ label, value }: { label: string; value: string }) {
  return (
    <p className={styles.figure}>
      <span>{XString.capitalize(label)}</span>
      <span>{value}</span>
    </p>
  );
}
