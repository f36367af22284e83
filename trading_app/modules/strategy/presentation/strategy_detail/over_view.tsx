import { CoreL10n, useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppHtml } from '~/core/src/common/presentation/layout/app_html';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XNum } from '~/core/src/extensions/num_extension';
import { settings } from '~/platform/settings';
import type { GraphPeriod } from '~/trading_app/core/common/enums/graph_period';
import { Figure, Label } from './figures';
import { NewLineGraph } from './new_line_graph';
import styles from './over_view.module.css';
import type { StrategyDetailState } from './strategy_detail_state';

/** The risks of investing, as the broker explains them. */
function riskNoticeUrl(): string {
  const language = CoreL10n.locale === 'hy' ? 'arm' : 'rus';
  return `${settings().contacts.brokerDocuments}/documents/broker_rules_${language}_2025_06_19.pdf`;
}

interface OverViewProps {
  state: StrategyDetailState;
  onPeriodChanged: (period: GraphPeriod) => void;
}

/** What a strategy is, how it did, and how the client stands with it. */
export function OverView({ state, onPeriodChanged }: OverViewProps) {
  const { profit } = useMessages();
  const { strategy, portfolio } = state;
  return (
    <div className={styles.page}>
      <header className={styles.head}>
        <h2 className={styles.name}>{strategy.name}</h2>
        <p className={styles.profit}>
          {`${profit} ${state.graph ? state.graphChangePct : '—'}`}
          {portfolio && <StatusBadge isPending={portfolio.topUpNeeded === true} />}
        </p>
      </header>
      {portfolio && <Mode portfolio={portfolio} />}
      <NewLineGraph graph={state.graph} period={state.graphPeriod} onPeriodChanged={onPeriodChanged} />
      <KeyFigures strategy={strategy} />
      <AboutStrategy strategy={strategy} />
      <Characteristics strategy={strategy} />
    </div>
  );
}

function StatusBadge({ isPending }: { isPending: boolean }) {
  const { portfolioStatusPending, portfolioStatusActive } = useMessages();
  const [icon, color, text] = isPending
    ? ['clock_filled', 'var(--warning-default)', portfolioStatusPending]
    : ['check_circle-fill', 'var(--success-on-container)', portfolioStatusActive];
  return (
    <span className={styles.badge}>
      <Picture path={`assets/icons/${icon}.svg`} color={color} width="18px" height="18px" />
      {text}
    </span>
  );
}

/** Whether the account trades by itself, and since when. */
function Mode({ portfolio: { autofollow, activateDate } }: { portfolio: PortfolioModel }) {
  const { portfolioConnectedMode, inAutoConsultingMode, withStr } = useMessages();
  const mode = autofollow ? portfolioConnectedMode : inAutoConsultingMode;
  return (
    <p className={styles.mode}>
      <span className={styles.modeIcon}>
        <Picture path="assets/icons/lock_clock_fill.svg" width="24px" height="24px" />
      </span>
      {activateDate ? `${mode} ${withStr} ${XDateTime.formatDate(activateDate.toLocalDay())}` : mode}
    </p>
  );
}

function KeyFigures({ strategy }: { strategy: StrategyModel }) {
  const messages = useMessages();
  const { apr, minimumInvestment, currency, riskLevelName, riskLevelDescription } = strategy;
  const minimum = minimumInvestment === null ? '0' : XNum.moneyFormat(minimumInvestment, { currency });
  const showProfile = () =>
    void showInfoSheet({ title: riskLevelName, body: riskLevelDescription && <AppHtml html={riskLevelDescription} /> });
  return (
    <DividerColumn indent="0px">
      <div className={styles.row}>
        <Label text={messages.expectedReturn} onInfo={() => void showInfoSheet({ body: messages.yieldDisclaimer })} />
        <span>{`${messages.to} ${apr ?? 0}% ${messages.annualRate}`}</span>
      </div>
      <div className={styles.row}>
        <Label text={messages.minimumAmount} />
        <span>{messages.fromValue(minimum)}</span>
      </div>
      <div className={styles.row}>
        <Label text={messages.profile} onInfo={showProfile} />
        <span>{riskLevelName}</span>
      </div>
    </DividerColumn>
  );
}

function AboutStrategy({ strategy: { description, authorDescription } }: { strategy: StrategyModel }) {
  const { aboutPortfolio, portfolioAuthor } = useMessages();
  return (
    <section className={styles.about}>
      <h2 className={styles.heading}>{aboutPortfolio}</h2>
      {description && <p className={styles.description}>{description}</p>}
      {authorDescription && (
        <AppCard borderRadius={20} padding="calc(16 * var(--h)) calc(20 * var(--w))">
          <Figure label={portfolioAuthor} value={authorDescription} />
        </AppCard>
      )}
    </section>
  );
}

function Characteristics({ strategy }: { strategy: StrategyModel }) {
  const messages = useMessages();
  const { instrumentTypes, drawdown, margin, rateDescription } = strategy;
  const showRisks = () =>
    void showInfoSheet({ body: <AppHtml html={messages.investmentRiskNotice(riskNoticeUrl())} /> });
  const showCost = () =>
    void showInfoSheet({ title: messages.serviceCost, body: <AppHtml html={messages.autoTrackingCostDesc} /> });
  return (
    <section>
      <h2 className={styles.heading}>{messages.portfolioCharacteristics}</h2>
      <DividerColumn indent="0px">
        <Figure label={messages.instruments} value={instrumentTypes} />
        <Figure
          label={messages.maximumDrawdown}
          value={drawdown === null ? null : XNum.withPercent(drawdown, 'integer')}
          onInfo={showRisks}
        />
        <Figure label={messages.useOfBorrowedFunds} value={margin ? messages.yes : messages.no} />
        <Figure label={messages.serviceCost} value={rateDescription} onInfo={showCost} />
      </DividerColumn>
    </section>
  );
}
