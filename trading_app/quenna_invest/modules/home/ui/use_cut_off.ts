import { useEffect } from 'react';
import { CoreL10n } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl } from '~/platform/locator';
import type { PageRouter } from '~/platform/router/page_router';
import { useRouter } from '~/platform/router/router_view';
import { findCutOff } from '~/trading_app/core/common/cut_off';
import { unansweredOrder } from '~/trading_app/modules/market/common/unanswered_order';
import { ResultRoute } from '~/trading_app/navigation/routes';

/** If the phone ended the app in the middle of an operation, tells so at the next start, and leads to the orders. */
export function useCutOff(): void {
  const router = useRouter();
  useEffect(() => void launch(tellCutOff(router)), [router]);
}

async function tellCutOff(router: PageRouter): Promise<void> {
  const { readyPortfolioConnection, portfolioDisconnection, velkorForecastsSectionTitle } = CoreL10n.current;
  const { readyPortfolioAssetsNotAdjusted, orderTimeoutSubtitle } = CoreL10n.current;
  for (const [operation, title, advice] of [
    ['joining', readyPortfolioConnection, readyPortfolioAssetsNotAdjusted],
    ['leaving', portfolioDisconnection, orderTimeoutSubtitle],
    ['basket', velkorForecastsSectionTitle, orderTimeoutSubtitle],
  ] as const) {
    const name = await findCutOff(operation);
    if (name === null) continue;
    // Not when the page closes: another operation's result may close it unread.
    const forget = () => void launch(sl(CoreAppStorage).forgetBegun(operation));
    const onDone = (page: PageRouter) => {
      forget();
      void page.pop();
    };
    const filter = operation === 'basket' ? 'executed' : null;
    const result = unansweredOrder({ beforeOrders: forget, onDone, filter });
    await router.push(ResultRoute({ ...result, subtitle: `${name ? `${title}: ${name}` : title}. ${advice}` }));
  }
}
