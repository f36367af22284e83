import { useMessages } from '~/core/generated/l10n';
import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { DayChange } from '~/trading_app/modules/market/common/day_change';
import { useQuote } from '~/trading_app/modules/market/common/use_quote';
import { listedPrice } from '~/trading_app/modules/market/domain/order_rules';
import { VelkorSymbolProcessRoute } from '~/trading_app/navigation/routes';
import { formatPrice } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/asset_formats';
import { isBuy, targetReturn, titleOf } from './idea_texts';
import type { InvestIdeaCardCubit } from './invest_idea_card_cubit';
import styles from './invest_idea_sheet.module.css';
import { SymbolSummaryCard } from './symbol_summary_card';

interface InvestIdeaSheetProps {
  signal: SignalModel;
  cubit: InvestIdeaCardCubit;
  onClosed: () => void;
}

/** All about an idea, and the way to act on it. */
export function InvestIdeaSheet({ signal, cubit, onClosed }: InvestIdeaSheetProps) {
  const messages = useMessages();
  const router = useRouter();
  const { symbol, snapshot: loaded, isSymbolLoading } = useStateOf(cubit);
  const snapshot = useQuote(loaded);
  useLongReturn(() => cubit.load());
  const currency = snapshot?.currency ?? symbol?.netCurrency ?? null;
  const type = symbol?.securityType ?? snapshot?.symbolType ?? null;
  const priceText = (price: number | null) => listedPrice(price ?? 0, type, currency);
  const { velkorBuyPriceLabel: toBuy, velkorSellPriceLabel: toSell } = messages;
  const [first, last] = isBuy(signal) ? [toBuy, toSell] : [toSell, toBuy];

  function trade() {
    onClosed();
    const account = sl(BriefcaseBloc).state.currentAccountOrNull;
    if (account === null || account.accountId === null || symbol === null || snapshot === null) return;
    const type = isBuy(signal) ? 'buy' : 'sell';
    void router.push(VelkorSymbolProcessRoute({ accountId: account.accountId, symbol, snapshot, type }));
  }
  return (
    <div className={styles.content}>
      <h2 className={styles.title}>{titleOf(signal, { snapshot, isSymbolLoading })}</h2>
      <p className={styles.term}>
        {messages.velkorInvestIdeaValidUntilPrefix}{' '}
        <span>{signal.validTo && XDateTime.formatDate(signal.validTo)}</span>
      </p>
      <dl className={styles.figures}>
        <Figure
          label={messages.velkorTargetReturn}
          value={`${targetReturn(signal)}%`}
          color="var(--success-on-container)"
        />
        <Figure label={first} value={priceText(signal.price)} />
        <Figure label={last} value={priceText(signal.takeProfit)} />
      </dl>
      {(isSymbolLoading || symbol !== null) && (
        <section className={styles.security}>
          <h3>{messages.velkorSecurityLabel}</h3>
          {isSymbolLoading && <AppLoader />}
          {symbol && snapshot && (
            <SymbolSummaryCard
              image={snapshot.image}
              symbol={symbol.symbol}
              title={symbol.symbol ?? snapshot.symbol ?? ''}
              subtitle={snapshot.symbolName ?? ''}
              price={snapshot.price === null ? '' : formatPrice(snapshot.price, type, currency)}
              change={snapshot.changePct !== null && <DayChange changePct={snapshot.changePct} />}
            />
          )}
        </section>
      )}
      <section>
        <h3>{messages.velkorIdeaDescriptionLabel}</h3>
        <p className={styles.description}>{signal.comment}</p>
      </section>
      <AppButton
        text={isBuy(signal) ? messages.buy : messages.sell}
        look={isBuy(signal) ? 'success' : 'destructive'}
        onPressed={symbol && snapshot ? trade : undefined}
      />
    </div>
  );
}

/** Each word of the label has its own line, so that three figures fit beside each other. */
function Figure({ label, value, color }: { label: string; value: string; color?: string }) {
  return (
    <div>
      <dt>{label.replaceAll(' ', '\n')}</dt>
      <dd style={{ color }}>{value}</dd>
    </div>
  );
}
