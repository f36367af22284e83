import { useMessages } from '~/core/generated/l10n';
import { SecurityType } from '~/core/src/common/data/enums/security_type';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { PositionModel, positionKeys } from '~/core/src/common/data/models/account/position_model';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { OnceSeen } from '~/core/src/common/presentation/layout/once_seen';
import { PositionLineButton } from '~/trading_app/modules/home/presentation/home/widgets/position_line_button';
import { AccountChart } from './account_chart';
import styles from './positions_tab.module.css';

/** The positions, the largest first, and then the free funds. */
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
  const keys = positionKeys(parts);
  return (
    <>
      <AccountChart account={account} percentages={parts.map(({ size }) => (size ?? 0) / 100)} positions={parts} />
      {account.positionsIsNotEmpty && (
        <AppCard borderRadius={16}>
          <DividerColumn indent="0">
            {parts.map((position, index) => (
              <OnceSeen key={keys[index]} index={index}>
                <PositionsCardWidget position={position} />
              </OnceSeen>
            ))}
          </DividerColumn>
        </AppCard>
      )}
    </>
  );
}

function PositionsCardWidget({ position }: { position: PositionModel }) {
  const { symbolName, symbolCode, symbolSize } = position;
  return (
    <PositionLineButton
      position={position}
      title={symbolName}
      subtitles={symbolCode && <span className={styles.code}>{symbolCode}</span>}
      icon={symbolSize}
    />
  );
}
