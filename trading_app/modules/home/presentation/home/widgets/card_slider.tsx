import { useEffect, useRef, useState } from 'react';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { usePages } from '~/core/src/common/presentation/calendar/use_pages';
import { PageDots } from '~/core/src/common/presentation/layout/page_dots';
import { sl } from '~/platform/locator';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { AccountCardItem } from './account_card_item';
import styles from './card_slider.module.css';
import { ShortCardItem } from './short_card_item';

interface CardSliderProps {
  accounts: readonly AccountModel[];
  /** The one to begin with, unless that is the current account. */
  initialAccount?: AccountModel | null;
  /** The finger has moved another account into sight: its place in `accounts`. */
  onIndexChanged: (index: number) => void;
  /** Leaves out what a choice does not need. */
  isShort?: boolean;
  /** Short cards show the free cash, not what the account is worth. */
  showCash?: boolean;
  /** Asks why a short card's account cannot be chosen. */
  onInfoTap?: (account: AccountModel) => void;
  /** The name by which automated checks find the button that hides the balances of short cards. */
  hideBalanceSemanticsId?: string;
}

/** Accounts beside each other, of which the one in sight is chosen. */
export function CardSlider(props: CardSliderProps) {
  return props.accounts.length > 0 && <Cards {...props} />;
}

function Cards({
  accounts,
  initialAccount,
  onIndexChanged,
  isShort = false,
  showCash = false,
  onInfoTap,
  hideBalanceSemanticsId = 'short_card_hide_account_balance',
}: CardSliderProps) {
  const [balanceVisible, onBalanceVisibilityChanged] = useState(true);
  const [first] = useState(() => {
    const wanted = initialAccount ?? sl(BriefcaseBloc).state.currentAccountOrNull;
    return Math.max(
      accounts.findIndex(({ accountId }) => accountId === wanted?.accountId),
      0,
    );
  });
  const { page, view, onScroll, onPointerDown } = usePages(accounts.length, first);
  const chosen = useRef(first);
  useEffect(() => {
    if (page === chosen.current) return;
    chosen.current = page;
    onIndexChanged(page);
  }, [page, onIndexChanged]);

  const visibility = { balanceVisible, onBalanceVisibilityChanged };
  return (
    <div className={styles.slider}>
      <div ref={view} className={styles.cards} onScroll={onScroll} onPointerDown={onPointerDown}>
        {accounts.map((account, index) => (
          <div key={String(account.accountId ?? account.account)} className={styles.card} inert={index !== page}>
            {isShort ? (
              <ShortCardItem
                {...visibility}
                account={account}
                amount={showCash ? account.cash : account.value}
                onInfoTap={onInfoTap}
                hideBalanceSemanticsId={hideBalanceSemanticsId}
              />
            ) : (
              <AccountCardItem {...visibility} account={account} />
            )}
          </div>
        ))}
      </div>
      <PageDots count={accounts.length} current={Math.min(page, accounts.length - 1)} />
    </div>
  );
}
