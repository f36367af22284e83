import { useRef, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { assetImage } from '~/core/src/common/config/assets/picture';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { untilInSight } from '~/platform/lifecycle';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { useAwaited, useBack, useRouter } from '~/platform/router/router_view';
import { settings } from '~/platform/settings';
import { WebView } from '~/platform/web_view';
import { DataLoadErrorView } from '~/trading_app/core/widgets/status_views';
import { showPaid, showUnanswered } from '~/trading_app/quenna_invest/modules/money/show_end';
import styles from './card_payment_page.module.css';

/** Whether the bank has sent the client back to an address, after whatever end. */
function isReturn(address: string): boolean {
  const { origin, pathname } = new URL(address);
  const back = new URL(settings().cardReturnUrl);
  return origin === back.origin && pathname === back.pathname;
}

/** Whether an address is the one to which the bank redirects after a successful payment. */
export function isPaid(address: string): boolean {
  return isReturn(address) && new URL(address).searchParams.get('success') === 'true';
}

/** The bank's pages, where the client pays by card. */
export function CardPaymentPage({ link, accountId = null }: { link: string; accountId?: Id | null }) {
  const messages = useMessages();
  const router = useRouter();
  const [isLoading, setLoading] = useState(true);
  const [isFailed, setFailed] = useState(false);
  const [isSeen, setSeen] = useState(false);
  const isOver = useRef(false);
  // Once the client has seen the bank's page, what loads next may be the answer to their payment.
  useBack(isSeen && isLoading ? leaveUnanswered : null);
  useAwaited(!isFailed);

  function end(tell: () => void) {
    if (isOver.current) return;
    isOver.current = true;
    tell();
  }

  function leaveUnanswered() {
    end(() => showUnanswered(router, { accountId, pages: [router] }));
  }

  function finish() {
    end(() => {
      showPaid(router);
      // Forgets the payment, or the next start would report it as a second one. Waits until the client sees the result:
      // they may still be in the bank's app, and the phone may end this one meanwhile.
      void untilInSight().then(() => sl(CoreAppStorage).forgetBegun('cardPayment'));
    });
  }

  function onLoaded() {
    setLoading(false);
    setSeen(true);
  }

  function onStarted(address: string) {
    if (isPaid(address)) {
      finish();
      return;
    }
    setLoading(true);
    // The bank has refused the payment: no answer is missing.
    if (isReturn(address)) setSeen(false);
  }

  function mayOpen(address: string): boolean {
    const isEnd = isPaid(address);
    if (isEnd) finish();
    return !isEnd && /^https:/i.test(address);
  }

  function reload() {
    // On the phone, the page that told of the failure has counted as loaded.
    setSeen(false);
    setFailed(false);
  }

  if (isFailed) return <DataLoadErrorView onRefresh={reload} onBack={() => void router.maybePop()} />;
  return (
    <AppScaffold appBar={<DefaultAppBar title={messages.topUpAccount} />} isDocked={false}>
      <div className={styles.page}>
        <WebView
          url={link}
          script="app.call(JSON.stringify(['onLoaded']))"
          handlers={{ onLoaded }}
          mayOpen={mayOpen}
          onStarted={onStarted}
          onFailed={() => (isSeen ? leaveUnanswered() : setFailed(true))}
        />
        {isLoading && (
          <div className={styles.cover} style={{ backgroundImage: assetImage('assets/images/velkor_info_bg.svg') }}>
            <AppLoader />
            <p>{messages.waitingForBankResponse}</p>
          </div>
        )}
      </div>
    </AppScaffold>
  );
}
