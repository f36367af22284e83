import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { SecurityType, XSecureType } from '~/core/src/common/data/enums/security_type';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { PositionModel } from '~/core/src/common/data/models/account/position_model';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { VelkorSymbolLogo } from '~/trading_app/quenna_invest/modules/market/common/velkor_symbol_logo';
import { AccountChart } from './account_chart';
import styles from './positions_tab.module.css';

/** The largest position first, and last what is free. */
export function partsOf({ positions, availableSize }: AccountModel, availableFunds: string): readonly PositionModel[] {
  const parts = (positions ?? []).toSorted((a, b) => (b.size ?? 0) - (a.size ?? 0));
  if (availableSize <= 0) return parts;
  const free = PositionModel.defaultModel({ symbolName: availableFunds, size: availableSize });
  return [...parts, free.copyWith({ securityType: SecurityType.availableFunds })];
}

export function PositionsTab({ account }: { account: AccountModel }) {
  const { availableFunds } = useMessages();
  if (account.positions === null) return null;
  const parts = partsOf(account, availableFunds);
  return (
    <>
      <AccountChart account={account} percentages={parts.map(({ size }) => (size ?? 0) / 100)} positions={parts} />
      {account.positionsIsNotEmpty && (
        <AppCard borderRadius={16}>
          <DividerColumn>
            {parts.map((position) => (
              <PositionsCardWidget key={`${position.marketCode} ${position.symbol}`} position={position} />
            ))}
          </DividerColumn>
        </AppCard>
      )}
    </>
  );
}

function PositionsCardWidget({ position }: { position: PositionModel }) {
  const { symbolName, symbolCode, symbolSize, securityType, image } = position;
  const icon = securityType && <Picture path={XSecureType.getIcon(securityType)} color="black" width="100%" />;
  return (
    <AppLineButton.leaded
      backgroundColor="transparent"
      leading={<VelkorSymbolLogo imageUrl={image} fallback={icon} />}
      leadingPadding="0"
      leadingWidth="calc(40 * var(--h))"
      title={symbolName}
      subtitles={symbolCode && <span className={styles.code}>{symbolCode}</span>}
      icon={symbolSize}
    />
  );
}
