import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import type {
  AssetInfoDialogType,
  VelkorAssetDetailsState,
} from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_state';
import styles from './dialogs.module.css';

/** Explains a risk rate. True when the client wants to connect margin trading. */
export async function showRiskRateDialog(state: VelkorAssetDetailsState, type: AssetInfoDialogType): Promise<boolean> {
  const isOffered = type === 'shortRisk' && state.isMarginKnown && !state.hasMarginEnabled;
  const wantsMargin = await showCustomBottomSheet<boolean>(
    (close) => <RiskRate state={state} type={type} isOffered={isOffered} onPressed={() => close(isOffered)} />,
    { constraints: {} },
  );
  return wantsMargin === true;
}

interface RiskRateProps {
  state: VelkorAssetDetailsState;
  type: AssetInfoDialogType;
  /** Whether the client could connect margin trading. */
  isOffered: boolean;
  onPressed: () => void;
}

function RiskRate({ state, type, isOffered, onPressed }: RiskRateProps) {
  const messages = useMessages();
  const isShort = type === 'shortRisk';
  // Only the Russian text names the rate.
  const description = messages.assetRiskRateDescription.replace(
    'Ставка -',
    isShort ? 'Ставка шорт -' : 'Ставка лонг -',
  );
  return (
    <article className={styles.dialog}>
      <div>
        <h2 className={styles.heading}>{isShort ? messages.assetShortRiskRate : messages.assetLongRiskRate}</h2>
        <p className={styles.title}>{state.reviewCards.find(({ dialogType }) => dialogType === type)?.value}</p>
        <p className={styles.caption}>{state.assetIdentityText}</p>
      </div>
      <p className={styles.text}>{description}</p>
      {isOffered && (
        <p className={styles.warning}>
          <Picture path="assets/icons/circle_exclamation.svg" color="currentcolor" width="24px" height="24px" />
          {messages.assetShortRiskWarning}
        </p>
      )}
      {isOffered ? (
        <AppButton text={messages.assetConnectMarginalTrading} onPressed={onPressed} />
      ) : (
        <AppButton
          look="tonal"
          text={messages.understand}
          style={{ color: 'var(--accent-on-container)' }}
          onPressed={onPressed}
        />
      )}
    </article>
  );
}
