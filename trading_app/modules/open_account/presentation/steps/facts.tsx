import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { ColumnTile } from '~/core/src/common/presentation/layout/column_tile';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import styles from './steps.module.css';

type Fact = readonly [label: string, value: string | null | undefined];

/** What is known of the client. */
export function Facts({ facts }: { facts: readonly Fact[] }) {
  return (
    <AppCard>
      <DividerColumn>
        {facts.map(([label, value]) => (
          <div key={label} className={styles.fact}>
            <ColumnTile label={label} value={value} />
          </div>
        ))}
      </DividerColumn>
    </AppCard>
  );
}
