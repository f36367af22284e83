import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { SmallDotContainer } from '~/core/src/common/presentation/layout/small_dot_container';
import { AccountChart } from './account_chart';
import styles from './instruments_tab.module.css';
import { segmentColors } from './segments';

export function InstrumentsTab({ account }: { account: AccountModel }) {
  if (account.positions === null) return null;
  const groups = account.groupBySecurityType;
  const types = [...groups.keys()];
  return (
    <>
      <AccountChart account={account} percentages={[...groups.values()].map((size) => size / 100)} />
      {types.length > 1 && (
        <AppCard borderRadius={16}>
          <DividerColumn indent="0">
            {types.map((type, index) => (
              <div key={type} className={styles.row}>
                <SmallDotContainer size="7px" color={segmentColors[index] ?? 'var(--accent-on-container)'} />
                <span className={styles.name}>{account.instrumentsSecurityType(index)}</span>
                {account.instrumentsPercent(index)}
              </div>
            ))}
          </DividerColumn>
        </AppCard>
      )}
    </>
  );
}
