import { useEffect } from 'react';
import { CoreL10n } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { XNum } from '~/core/src/extensions/num_extension';
import { sl } from '~/platform/locator';
import { untilNoneAwaited } from '~/platform/router/base_router';
import type { PageRouter } from '~/platform/router/page_router';
import { useRouter } from '~/platform/router/router_view';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { showPaid, showUnanswered } from '~/trading_app/quenna_invest/modules/money/show_end';
import { FindLostPaymentUseCase } from '~/trading_app/quenna_invest/modules/top_up/domain/card_payment';

/** If the phone closed the app during a card payment, tells at the next start how that payment ended. */
export function useLostPayment(): void {
  const router = useRouter();
  useEffect(() => void launch(tellLostPayment(router)), [router]);
}

async function tellLostPayment(router: PageRouter): Promise<void> {
  const end = await sl(FindLostPaymentUseCase).execute();
  if (end === null) return;
  // Leaving this page would close a payment that the client has begun meanwhile.
  await SessionEnd.guard(untilNoneAwaited(sl(AppRouter)));
  const { accountId, amount } = end.payment;
  const subtitle = `${CoreL10n.current.topUpAccount}: ${XNum.moneyFormat(amount, { currency: 'AMD' })}`;
  if (end.isPaid) showPaid(router, subtitle);
  else showUnanswered(router, { accountId, subtitle });
}
