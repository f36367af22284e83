import { useMessages } from '~/core/generated/l10n';
import { XSecureType } from '~/core/src/common/data/enums/security_type';
import type { PositionModel } from '~/core/src/common/data/models/account/position_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppRadioButton } from '~/core/src/common/presentation/buttons/app_radio_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { AppMasks } from '~/core/src/common/presentation/formatters/app_masks';
import { PriceInputFormatter } from '~/core/src/common/presentation/formatters/price_input_formatter';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { XNum } from '~/core/src/extensions/num_extension';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { FormSection } from '~/trading_app/core/widgets/form_section';
import { CardSlider } from '~/trading_app/modules/home/presentation/home/widgets/card_slider';
import { MarketSnapshotItem } from '~/trading_app/modules/market/presentation/market/market_snapshot_item';
import { SymbolConfirmRoute } from '~/trading_app/navigation/routes';
import { type SymbolProcessArgs, SymbolProcessBloc } from './symbol_process_bloc';
import styles from './symbol_process_screen.module.css';
import type { SymbolProcessState } from './symbol_process_state';

/** A price has six decimals at most. */
const price = new PriceInputFormatter(6);

/** Composes an order to buy or to sell an instrument. */
export function SymbolProcessScreen(args: SymbolProcessArgs) {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new SymbolProcessBloc(args));
  const state = useStateOf(bloc);
  const { symbol, snapshot, orderType, filteredAccounts, order } = state;
  const isBuying = args.type === 'buy';
  const title = isBuying ? messages.purchase : messages.sale;
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={title} />}
      bottomButton={
        <AppButton
          text={isBuying ? messages.buy : messages.sell}
          onPressed={order === null ? undefined : () => void router.push(SymbolConfirmRoute({ title, bloc }))}
        />
      }
    >
      <div className={styles.form} onTouchMove={closeKeyboard}>
        <FormSection title={messages.account}>
          <div data-wide>
            <CardSlider
              accounts={filteredAccounts}
              initialAccount={state.selectedAccount}
              onIndexChanged={(index) => {
                const chosen = filteredAccounts[index];
                if (chosen !== undefined) bloc.setAccount(chosen);
              }}
              isShort
            />
          </div>
        </FormSection>
        <FormSection title={symbol.securityType ? XSecureType.getName(symbol.securityType) : ''}>
          <MarketSnapshotItem snapshot={snapshot} symbol={symbol} backgroundColor="var(--surface-default)" />
        </FormSection>
        <OrderTypes bloc={bloc} state={state} />
        {orderType === 'limit' && <Limit bloc={bloc} state={state} />}
        <Lots bloc={bloc} state={state} />
      </div>
    </AppScaffold>
  );
}

interface PartProps {
  bloc: SymbolProcessBloc;
  state: SymbolProcessState;
}

function OrderTypes({ bloc, state: { orderType } }: PartProps) {
  const messages = useMessages();
  const types = [
    ['market', messages.orderTypeMarket, messages.immediateExecution],
    ['limit', messages.orderTypeLimit, messages.orderExecutionPrice],
  ] as const;
  return (
    <FormSection title={messages.orderType}>
      <AppCard borderRadius={16}>
        <DividerColumn>
          {types.map(([type, title, caption]) => (
            <AppLineButton
              key={type}
              leading={<AppRadioButton isSelected={type === orderType} />}
              title={title}
              subtitles={<span className={styles.caption}>{caption}</span>}
              backgroundColor="transparent"
              isSelected={type === orderType}
              onPressed={() => bloc.onChanged(type)}
            />
          ))}
        </DividerColumn>
      </AppCard>
    </FormSection>
  );
}

function Limit({ bloc, state: { priceText, priceError, symbol } }: PartProps) {
  const messages = useMessages();
  return (
    <FormSection title={messages.price}>
      <AppTextField.withClearAll
        value={priceText}
        onChanged={(text) => bloc.setPriceText(text)}
        hintText={messages.setPrice}
        inputMode="decimal"
        inputFormatters={[price]}
        validationEnabled={false}
        errorText={priceError}
      />
      <p className={styles.caption}>{messages.priceStep(String(symbol.tick ?? 0.1))}</p>
    </FormSection>
  );
}

function Lots({ bloc, state: { amountText, selectedAccount, symbol } }: PartProps) {
  const messages = useMessages();
  const isThis = (position: PositionModel) => position.symbol === symbol.id || position.symbolName === symbol.symbol;
  const held = selectedAccount?.positions?.find(isThis)?.shares ?? 0;
  return (
    <FormSection title={messages.amount}>
      <AppTextField.withClearAll
        value={amountText}
        onChanged={(text) => bloc.setAmountText(text)}
        hintText={messages.enterNumberOfShares}
        inputMode="numeric"
        inputFormatters={[AppMasks.numbersOnly]}
        validationEnabled={false}
      />
      <p className={styles.caption}>{messages.availableShares(XNum.stripTrailingZero(held), symbol.lotSize ?? 0)}</p>
    </FormSection>
  );
}
