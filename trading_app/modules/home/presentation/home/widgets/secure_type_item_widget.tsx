import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { XSecureType } from '~/core/src/common/data/enums/security_type';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { PositionModel } from '~/core/src/common/data/models/account/position_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { SectionCaption } from '~/core/src/common/presentation/layout/section_caption';
import { XNum } from '~/core/src/extensions/num_extension';
import { useRouter } from '~/platform/router/router_view';
import { VelkorAssetDetailsRoute } from '~/trading_app/navigation/routes';
import { VelkorSymbolLogo } from '~/trading_app/quenna_invest/modules/market/common/velkor_symbol_logo';
import styles from './secure_type_item_widget.module.css';

interface SecureTypeItemWidgetProps {
  /** Names the kind of security. */
  title: string;
  positions: readonly PositionModel[];
  account: AccountModel;
}

/** The positions of one kind of security. */
export function SecureTypeItemWidget({ title, positions, account }: SecureTypeItemWidgetProps) {
  return (
    <section>
      <SectionCaption text={title} />
      <AppCard borderRadius={16}>
        <DividerColumn>
          {positions.map((position) => (
            <PositionRow key={`${position.marketCode} ${position.symbol}`} position={position} account={account} />
          ))}
        </DividerColumn>
      </AppCard>
    </section>
  );
}

function symbolOf({ symbol, symbolCode, marketCode, securityType, image }: PositionModel): SymbolModel {
  return new SymbolModel({ id: symbol, symbol: symbolCode ?? symbol, marketCode, securityType, image });
}

const isLoss = (amount: number | null) => amount !== null && (amount < 0 || Object.is(amount, -0));

/** A number as it reads with two decimals. */
const withDecimals = (text: string) =>
  text.replace(/(\d)([.,]\d+)?(?=\D*$)/, (_, digit, fraction = ',') => digit + fraction.padEnd(3, '0'));

/** Numbers that move all day. They take the room of two decimals, so that nothing around them moves. */
function LiveNumbers({ texts }: { texts: readonly string[] }) {
  return (
    <span className={styles.live} data-room={texts.map(withDecimals).join(' • ')}>
      {texts.join(' • ')}
    </span>
  );
}

function PositionRow({ position, account }: { position: PositionModel; account: AccountModel }) {
  const { quantityShort } = useMessages();
  const router = useRouter();
  const { symbolName, symbolCode, shares, securityType, image, value, profitLoss, profitLossPct } = position;
  const { currency } = account;
  const money = (amount: number | null) => (amount === null ? '' : XNum.moneyFormat(amount, { currency }));
  const quantity = `${XNum.stripTrailingZero(shares ?? 0)} ${quantityShort}`;
  const percent = profitLossPct === null ? '' : XNum.withPercent(profitLossPct);
  const icon = securityType && <Picture path={XSecureType.getIcon(securityType)} color="black" width="100%" />;
  return (
    <AppLineButton.leaded
      backgroundColor="transparent"
      leading={<VelkorSymbolLogo imageUrl={image} fallback={icon} />}
      leadingPadding="0"
      leadingWidth="calc(40 * var(--h))"
      title={
        <span className={styles.line}>
          <span>{symbolName ?? symbolCode}</span>
          <LiveNumbers texts={[money(value)]} />
        </span>
      }
      subtitles={
        <span className={`${styles.line} ${styles.details}`}>
          <span>
            {quantity} • <LiveNumbers texts={[position.valuePrice(currency) ?? '']} />
          </span>
          <span className={isLoss(profitLoss) ? styles.loss : styles.profit}>
            <LiveNumbers texts={[money(profitLoss), percent]} />
          </span>
        </span>
      }
      onPressed={() => void router.push(VelkorAssetDetailsRoute({ account, symbol: symbolOf(position) }))}
    />
  );
}
