import { useRef, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import type { BrokerEnv } from '~/core/src/common/config/enums/broker_env';
import { TraderEnv } from '~/core/src/common/config/enums/trader_env';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppRadioButton } from '~/core/src/common/presentation/buttons/app_radio_button';
import { showCustomDialog } from '~/core/src/common/presentation/sheets/custom_dialog';
import { sl } from '~/platform/locator';
import styles from './environment_picker.module.css';

interface Environments {
  readonly trader: TraderEnv;
  readonly broker: BrokerEnv;
}

interface ChoiceProps<T extends string> {
  heading: string;
  values: readonly T[];
  chosen: T;
  onChosen: (value: T) => void;
}

function Choice<T extends string>({ heading, values, chosen, onChosen }: ChoiceProps<T>) {
  return (
    <>
      <h2 className={styles.heading}>{heading}</h2>
      {values.map((value) => (
        <AppLineButton
          key={value}
          title={value}
          leading={<AppRadioButton isSelected={value === chosen} />}
          isSelected={value === chosen}
          padding="calc(12 * var(--h))"
          onPressed={() => onChosen(value)}
        />
      ))}
    </>
  );
}

function EnvironmentPicker({ initial, onPicked }: { initial: Environments; onPicked: (picked: Environments) => void }) {
  const { confirm } = useMessages();
  const [{ trader, broker }, setPicked] = useState(initial);
  return (
    <div className={styles.picker}>
      <Choice
        heading="Orvane env"
        values={TraderEnv.values}
        chosen={trader}
        onChosen={(next) => setPicked({ trader: next, broker: TraderEnv.normalizeAppEnvironment(next, broker) })}
      />
      <Choice
        heading="Velkor env"
        values={TraderEnv.availableAppEnvironments(trader)}
        chosen={broker}
        onChosen={(next) => setPicked({ trader, broker: next })}
      />
      <div className={styles.confirm}>
        <AppButton text={confirm} onPressed={() => onPicked({ trader, broker })} />
      </div>
    </div>
  );
}

/** Lets testers choose the backends. Requests read the choice each time. */
async function pickEnvironment(): Promise<void> {
  const storage = sl(CoreAppStorage);
  const trader = await storage.getTraderEnv();
  const broker = TraderEnv.normalizeAppEnvironment(trader, await storage.getChosenBrokerEnv());
  const picked = await showCustomDialog<Environments>(
    (close) => <EnvironmentPicker initial={{ trader, broker }} onPicked={close} />,
    { showIcon: false },
  );
  if (picked === undefined) return;
  await storage.setTraderEnv(picked.trader);
  await storage.setBrokerEnv(picked.broker);
}

const TAPS = 5;
const LONGEST_PAUSE = 1000;

/** Opens the picker after five quick taps. Call the returned function for each tap. */
export function useEnvironmentPicker(): () => void {
  const taps = useRef({ count: 0, last: 0 });
  return () => {
    const now = Date.now();
    const count = now - taps.current.last < LONGEST_PAUSE ? taps.current.count + 1 : 1;
    taps.current = { count: count % TAPS, last: now };
    if (count === TAPS) void pickEnvironment();
  };
}
