import { type ReactNode, type UIEvent, useEffect, useLayoutEffect, useRef, useState } from 'react';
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

/** What the list shows. Each of its widths has another scroll position for that. */
interface Shown {
  page: number;
  length: number;
  isTileOut: boolean;
  width: number;
}

function place(list: Element, shown: Shown): void {
  shown.width = list.clientWidth;
  list.scrollTo({ left: shown.page * shown.width, behavior: 'instant' });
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
  const isEmpty = length === 0;
  const shown = useRef<Shown>({ page: -1, length: 0, isTileOut: false, width: 0 });

  useLayoutEffect(() => {
    const isThere = shown.current.page === page && shown.current.length === length;
    if (isThere || list.current === null) return;
    shown.current = { page, length, isTileOut: false, width: 0 };
    place(list.current, shown.current);
  }, [page, length]);

  useEffect(() => {
    const view = list.current;
    if (isEmpty || view === null) return;
    place(view, shown.current);
    const observer = new ResizeObserver(() => {
      // A card that comes into sight can make the list higher, and a swipe that goes on would skip an account.
      if (view.clientWidth !== shown.current.width) place(view, shown.current);
    });
    observer.observe(view);
    return () => observer.disconnect();
  }, [isEmpty]);

  function onScroll({ currentTarget: view }: UIEvent) {
    const { scrollLeft, clientWidth } = view;
    // Not the client's doing: money would go from, or to, an account that they have not chosen.
    if (clientWidth !== shown.current.width) return place(view, shown.current);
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

  if (isEmpty) return null;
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
