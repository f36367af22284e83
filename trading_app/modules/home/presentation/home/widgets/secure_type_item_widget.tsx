import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { type PositionModel, positionKeys } from '~/core/src/common/data/models/account/position_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { OnceSeen } from '~/core/src/common/presentation/layout/once_seen';
import { SectionCaption } from '~/core/src/common/presentation/layout/section_caption';
import { XNum } from '~/core/src/extensions/num_extension';
import { useRouter } from '~/platform/router/router_view';
import { VelkorAssetDetailsRoute } from '~/trading_app/navigation/routes';
import { PositionLineButton } from './position_line_button';
import styles from './secure_type_item_widget.module.css';
import { isNegative } from './velkor_profit_info';

interface SecureTypeItemWidgetProps {
  /** Names the kind of security. */
  title: string;
  positions: readonly PositionModel[];
  account: AccountModel;
}

/** The positions of one kind of security. */
export function SecureTypeItemWidget({ title, positions, account }: SecureTypeItemWidgetProps) {
  const keys = positionKeys(positions);
  return (
    <section>
      <SectionCaption text={title} />
      <AppCard borderRadius={16}>
        <DividerColumn>
          {positions.map((position, index) => (
            <OnceSeen key={keys[index]} index={index}>
              <PositionRow position={position} account={account} />
            </OnceSeen>
          ))}
        </DividerColumn>
      </AppCard>
    </section>
  );
}

function symbolOf({ symbol, symbolCode, marketCode, securityType, image }: PositionModel): SymbolModel {
  return new SymbolModel({ id: symbol, symbol: symbolCode ?? symbol, marketCode, securityType, image });
}

/** What a number lacks to have two decimals. */
function missingDecimals(text: string): string {
  const [, decimals] = /[.,](\d+)\D*$/.exec(text) ?? [];
  return decimals === undefined ? ',00' : '0'.repeat(Math.max(2 - decimals.length, 0));
}

/**
 * A number that changes all day. It keeps the width of its longest text, also for the `next` one beside it, so that
 * nothing around them moves.
 */
function LiveNumber({ text, next }: { text: string; next?: string }) {
  const needed = text + missingDecimals(text) + (next ? missingDecimals(next) : '');
  const [room, setRoom] = useState(needed);
  if (needed.length > room.length) setRoom(needed);
  return (
    <span className={styles.live} data-room={room}>
      {text}
    </span>
  );
}

function PositionRow({ position, account }: { position: PositionModel; account: AccountModel }) {
  const { quantityShort } = useMessages();
  const router = useRouter();
  const { symbolName, symbolCode, shares, value, profitLoss, profitLossPct } = position;
  const { currency } = account;
  const money = (amount: number | null) => (amount === null ? '' : XNum.moneyFormat(amount, { currency }));
  const quantity = `${XNum.stripTrailingZero(shares ?? 0)} ${quantityShort}`;
  const percent = profitLossPct === null ? '' : XNum.withPercent(profitLossPct);
  return (
    <PositionLineButton
      position={position}
      title={
        <span className={styles.title}>
          <span>{symbolName ?? symbolCode}</span>
          <LiveNumber text={money(value)} />
        </span>
      }
      subtitles={
        <span className={styles.details}>
          <span className={styles.parts}>
            <span>{quantity}</span>
            <LiveNumber text={position.valuePrice(currency) ?? ''} />
          </span>
          <span className={`${styles.parts} ${isNegative(profitLoss) ? styles.loss : styles.profit}`}>
            <LiveNumber text={money(profitLoss)} next={percent} />
            <span>{percent}</span>
          </span>
        </span>
      }
      onPressed={() => void router.push(VelkorAssetDetailsRoute({ account, symbol: symbolOf(position) }))}
    />
  );
}
