import { useMessages } from '~/core/generated/l10n';
import { SecurityType } from '~/core/src/common/data/enums/security_type';
import { AppTabs } from '~/core/src/common/presentation/layout/app_tabs';
import { useStateOf } from '~/platform/use_holder';
import { AboutIssue } from './about_issue';
import { PaymentsView } from './payments';
import type { SymbolCubit } from './symbol_cubit';
import { SymbolNewsView } from './symbol_news_view';
import { SymbolOverview } from './symbol_overview';

/** The tabs of an instrument's page. Which there are depends on its kind. */
export function SymbolTabs({ cubit }: { cubit: SymbolCubit }) {
  const messages = useMessages();
  const state = useStateOf(cubit);
  const { symbol, snapshot, news } = state;
  const { securityType, dividends, coupons, marginCurrency } = symbol;
  const isBond = securityType === SecurityType.bond;
  const tabs = [
    {
      label: messages.overview,
      content: (goTo: (index: number) => void) => (
        <SymbolOverview
          state={state}
          onPeriodChanged={(period) => cubit.changeGraph(period)}
          onShowAll={() => goTo(1)}
        />
      ),
    },
    securityType === SecurityType.stock &&
      dividends.length > 0 && {
        label: messages.dividends,
        content: (
          <PaymentsView
            payments={dividends.map(({ recordDate, amount }) => ({ date: recordDate, amount }))}
            currency={snapshot?.currency ?? null}
          />
        ),
      },
    isBond &&
      coupons.length > 0 && {
        label: messages.coupons,
        content: <PaymentsView payments={coupons} currency={marginCurrency} />,
      },
    isBond && { label: messages.aboutIssue, content: <AboutIssue symbol={symbol} /> },
    news.length > 0 && { label: messages.news, content: <SymbolNewsView news={news} /> },
  ].filter((tab) => tab !== false);
  return <AppTabs tabs={tabs} isScrollable hasBar={tabs.length > 1} />;
}
