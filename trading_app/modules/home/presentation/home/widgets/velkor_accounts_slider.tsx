import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { PageDots } from '~/core/src/common/presentation/layout/page_dots';
import { haptics } from '~/platform/haptics';
import type { BalanceVisibility } from './balance';
import styles from './velkor_accounts_slider.module.css';

/** How far the list has scrolled past its last card when half of the tile is in sight, as a part of a card's width. */
const HALF_OF_TILE = 0.15;

interface VelkorAccountsSliderProps {
  accounts: readonly AccountModel[];
  /** The index of the account to show. */
  page: number;
  /** The client has moved another account into sight, by finger or keyboard. */
  onIndexChanged: (page: number) => void;
  /** With it, a tile after the last account opens another one. */
  onOpenAccount?: (() => void) | undefined;
  card: (given: BalanceVisibility & { account: AccountModel }) => ReactNode;
}

function place(list: HTMLElement, page: number): void {
  list.scrollTo({ left: page * list.clientWidth, behavior: 'instant' });
}

/** The client's accounts, one beside the other. */
export function VelkorAccountsSlider({
  accounts,
  page,
  onIndexChanged,
  onOpenAccount,
  card,
}: VelkorAccountsSliderProps) {
  const { account: choice, openAccountButton } = useMessages();
  const [balanceVisible, setBalanceVisible] = useState(true);
  const list = useRef<HTMLDivElement>(null);
  const { length } = accounts;
  const shown = useRef({ page: -1, length: 0, isTileOut: false });

  useLayoutEffect(() => {
    const isThere = shown.current.page === page && shown.current.length === length;
    if (isThere || list.current === null) return;
    shown.current = { page, length, isTileOut: false };
    place(list.current, page);
  }, [page, length]);

  useEffect(() => {
    // The pages change their width with the window, and the same scroll position would show another account.
    const keepInSight = () => list.current && place(list.current, shown.current.page);
    addEventListener('resize', keepInSight);
    return () => removeEventListener('resize', keepInSight);
  }, []);

  function onScroll() {
    const { scrollLeft = 0, clientWidth = 1 } = list.current ?? {};
    const last = length - 1;
    const position = scrollLeft / clientWidth;
    const isTileOut = position > last + HALF_OF_TILE;
    if (isTileOut !== shown.current.isTileOut) haptics.medium();
    shown.current.isTileOut = isTileOut;
    const inSight = Math.min(Math.max(Math.round(position), 0), last);
    if (inSight === shown.current.page) return;
    shown.current.page = inSight;
    onIndexChanged(inSight);
  }

  if (length === 0) return null;
  return (
    <div>
      <div ref={list} className={styles.pages} onScroll={onScroll}>
        {accounts.map((account, index) => (
          <div key={String(account.accountId ?? account.account)} className={styles.page} inert={index !== page}>
            {card({ account, balanceVisible, onBalanceVisibilityChanged: setBalanceVisible })}
          </div>
        ))}
        {onOpenAccount && (
          // Inert until the last account is chosen: focus on the tile would scroll the list there.
          <div className={styles.end} inert={page !== length - 1}>
            <ButtonWrapper id="open_account" className={styles.tile} onTap={onOpenAccount}>
              <Picture path="assets/icons/add_circle.svg" width="24px" height="24px" />
              <span className={styles.label}>{openAccountButton}</span>
            </ButtonWrapper>
          </div>
        )}
      </div>
      <div className={styles.dots}>
        <PageDots count={length} current={page} />
        {length > 1 && (
          <input
            type="range"
            className={styles.choice}
            max={length - 1}
            value={page}
            aria-label={choice}
            aria-valuetext={`№ ${accounts[page]?.account}`}
            onChange={({ target }) => onIndexChanged(target.valueAsNumber)}
          />
        )}
      </div>
    </div>
  );
}
