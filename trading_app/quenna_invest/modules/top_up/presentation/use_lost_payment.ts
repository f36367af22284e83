import { useEffect } from 'react';
import { CoreL10n } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { XNum } from '~/core/src/extensions/num_extension';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { showPaid, showUnanswered } from '~/trading_app/quenna_invest/modules/money/show_end';
import { FindLostPaymentUseCase } from '~/trading_app/quenna_invest/modules/top_up/domain/card_payment';

/** If the phone closed the app during a card payment, tells at the next start how that payment ended. */
export function useLostPayment(): void {
  const router = useRouter();
  useEffect(() => {
    void launch(sl(FindLostPaymentUseCase).execute(), {
      resultData: (end) => {
        if (end === null) return;
        const { accountId, amount } = end.payment;
        const subtitle = `${CoreL10n.current.topUpAccount}: ${XNum.moneyFormat(amount, { currency: 'AMD' })}`;
        if (end.isPaid) showPaid(router, subtitle);
        else showUnanswered(router, { accountId, subtitle });
      },
    });
  }, [router]);
}
