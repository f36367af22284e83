import type { ComponentProps } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { textEditing } from '~/core/src/common/presentation/fields/text_editing';
import { allowOnly } from '~/core/src/common/presentation/formatters/input_formatter';
import { PriceInputFormatter } from '~/core/src/common/presentation/formatters/price_input_formatter';
import { ErrorText } from '~/core/src/common/presentation/layout/error_text';
import { showOverlayError, showOverlaySuccess } from '~/core/src/common/presentation/overlays/notices';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { useRouter, useStay } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { showLoadError } from '~/trading_app/core/common/use_page_error';
import { ActivePriceAlertsRoute } from '~/trading_app/navigation/routes';
import { priceUnit } from './alert_price';
import { type PriceAlertArgs, PriceAlertCreateCubit } from './price_alert_create_cubit';
import styles from './price_alert_create_sheet.module.css';

const wholePercent = allowOnly(/[\d-]/);

/** Lets the client choose a price at which the broker tells them of an instrument. */
export function showPriceAlertSheet(args: PriceAlertArgs): void {
  void showCustomBottomSheet((close) => <PriceAlertCreateSheet args={args} onClosed={close} />);
}

function PriceAlertCreateSheet({ args, onClosed }: { args: PriceAlertArgs; onClosed: () => void }) {
  const messages = useMessages();
  const cubit = useHolder(() => new PriceAlertCreateCubit(args));
  const { priceText, percentText, sameAsCurrentPrice, canCreate, isSubmitting } = useStateOf(cubit);
  useStay(isSubmitting);
  useLongReturn(() => cubit.refresh());
  useReaction(cubit, ({ errorText }) => errorText, showOverlayError);
  useReaction(cubit, ({ loadError }) => loadError, showLoadError);
  useReaction(
    cubit,
    ({ isCreated }) => isCreated,
    () => {
      showOverlaySuccess(messages.assetPriceAlertCreated);
      onClosed();
    },
  );
  return (
    <div className={styles.content}>
      <h2 className={styles.title}>{messages.assetPriceNotificationTitle}</h2>
      <div className={styles.fields} inert={isSubmitting}>
        <AlertValueField
          label={messages.price}
          suffix={priceUnit(args)}
          inputMode="decimal"
          value={priceText}
          inputFormatters={[new PriceInputFormatter(cubit.decimals)]}
          onChanged={(text) => cubit.onPriceChanged(text)}
        />
        <AlertValueField
          label={messages.assetChangePercent}
          suffix="%"
          // Keyboards for numbers lack the minus.
          inputMode="text"
          value={percentText}
          inputFormatters={[wholePercent]}
          onChanged={(text) => cubit.onPercentChanged(text)}
        />
      </div>
      <p className={styles.current}>
        {messages.assetCurrentPrice} {cubit.currentPriceText}
      </p>
      <ErrorText
        text={sameAsCurrentPrice ? messages.assetPriceAlertSamePrice : null}
        style={{ marginTop: 'calc(-8 * var(--h))' }}
      />
      <ActiveAlerts cubit={cubit} />
      <AppButton
        text={messages.assetCreateNotification}
        isLoading={isSubmitting}
        onPressed={canCreate ? () => void cubit.create() : undefined}
      />
    </div>
  );
}

type Editing = Parameters<typeof textEditing>[0];

interface AlertValueFieldProps extends Editing, Pick<ComponentProps<'input'>, 'inputMode'> {
  label: string;
  /** Stands behind the typed text. */
  suffix: string;
}

function AlertValueField({ label, suffix, inputMode, ...editing }: AlertValueFieldProps) {
  return (
    <label className={styles.field}>
      <span className={styles.label}>{label}</span>
      <span className={styles.value}>
        {/* A hidden copy of the text gives the input its width. */}
        <span className={styles.typed}>
          <span aria-hidden>{editing.value}</span>
          <input {...textEditing(editing)} inputMode={inputMode} autoComplete="off" maxLength={100} />
        </span>
        {suffix}
      </span>
    </label>
  );
}

/** Tells of the alerts that already wait for the instrument, and leads to them. */
function ActiveAlerts({ cubit }: { cubit: PriceAlertCreateCubit }) {
  const messages = useMessages();
  const router = useRouter();
  const count = useStateOf(cubit, ({ activeCount }) => activeCount);
  if (count === 0) return <p className={styles.current}>{messages.assetNoActiveNotifications}</p>;
  if (count === null) return null;
  const { symbolId, title, type, currency, decimals } = cubit.args;
  return (
    <AppLineButton
      title={messages.assetActiveNotifications}
      padding="calc(16 * var(--h)) 16px"
      icon={
        <>
          <span className={styles.badge}>{count}</span>
          <Picture
            path="assets/icons/keyboard_arrow_right.svg"
            color="var(--text-tertiary)"
            width="16px"
            height="16px"
          />
        </>
      }
      onPressed={() => void router.push(ActivePriceAlertsRoute({ symbolId, title, type, decimals, currency }))}
    />
  );
}
