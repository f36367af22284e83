import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppRadioButton } from '~/core/src/common/presentation/buttons/app_radio_button';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { VelkorSymbolLogo } from '~/trading_app/modules/market/common/velkor_symbol_logo';
import type { VelkorSymbolProcessState } from '~/trading_app/quenna_invest/modules/market/buy_sell/cubit/velkor_symbol_process_state';
import styles from './order_cards.module.css';

/** The instrument and its price of this moment. */
export function SymbolSummaryCard({ state }: { state: VelkorSymbolProcessState }) {
  const { symbol, snapshot, symbolTitleText, symbolSubtitleText, symbolPriceText, symbolChangeText } = state;
  return (
    <div className={styles.summary}>
      <VelkorSymbolLogo
        imageUrl={snapshot.image}
        size="48px"
        borderRadius="12px"
        name={symbol.symbol ?? symbolTitleText}
      />
      <div className={styles.name}>
        <p className={styles.strong}>{symbolTitleText}</p>
        <p className={styles.caption}>{symbolSubtitleText}</p>
      </div>
      <div className={styles.price}>
        <p className={styles.strong}>{symbolPriceText}</p>
        {symbolChangeText && <p className={state.isPositiveChange ? styles.rise : styles.fall}>{symbolChangeText}</p>}
      </div>
    </div>
  );
}

interface OrderTypeCardProps {
  id: string;
  infoId: string;
  title: string;
  subtitle: string;
  /** The path of its picture. */
  icon: string;
  isSelected: boolean;
  onTap: () => void;
  onInfo: () => void;
}

/** A type of order. A tap anywhere chooses it, except on the button that explains it. */
export function OrderTypeCard({ id, infoId, title, subtitle, icon, isSelected, onTap, onInfo }: OrderTypeCardProps) {
  const { detailed } = useMessages();
  return (
    <div className={styles.type}>
      <AppRadioButton isSelected={isSelected} />
      <span className={styles.icon}>
        <Picture path={icon} width="100%" height="100%" />
      </span>
      <div className={styles.name}>
        <div className={styles.title}>
          <button type="button" id={id} className={styles.choice} aria-pressed={isSelected} onClick={onTap}>
            {title}
          </button>
          <button
            type="button"
            id={infoId}
            className={styles.info}
            aria-label={`${title}: ${detailed}`}
            onClick={onInfo}
          >
            <InfoIcon />
          </button>
        </div>
        <p className={styles.caption}>{subtitle}</p>
      </div>
    </div>
  );
}

function InfoIcon() {
  return <Picture path="assets/icons/info_circle.svg" color="var(--text-tertiary)" width="16px" height="16px" />;
}

interface InfoBadgeProps {
  text: string;
  /** The part of the text that matters. */
  highlight: string;
  onTap: () => void;
}

/** What the client could trade with borrowed money. */
export function InfoBadge({ text, highlight, onTap }: InfoBadgeProps) {
  return (
    <ButtonWrapper id="self_trading_screen_margin_info_button" className={styles.box} onTap={onTap}>
      <span className={styles.caption}>
        <Highlighted text={text} part={highlight} />
      </span>
      <span className={styles.info}>
        <InfoIcon />
      </span>
    </ButtonWrapper>
  );
}

/** Highlights the first occurrence of a part. */
export function Highlighted({ text, part }: { text: string; part: string }) {
  const start = part === '' ? -1 : text.indexOf(part);
  if (start === -1) return text;
  return (
    <>
      {text.slice(0, start)}
      <span className={styles.highlight}>{part}</span>
      {text.slice(start + part.length)}
    </>
  );
}

export function TotalCard({ total }: { total: string }) {
  const { velkorMarketTotal } = useMessages();
  return (
    <div className={styles.box}>
      <span className={styles.label}>{velkorMarketTotal}</span>
      <span className={styles.strong}>{total}</span>
    </div>
  );
}
