import { useEffect, useRef, useState } from 'react';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { sl } from '~/platform/locator';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { AccountCardItem } from './account_card_item';
import { ShortCardItem } from './short_card_item';
import { VelkorAccountsSlider } from './velkor_accounts_slider';

interface CardSliderProps {
  accounts: readonly AccountModel[];
  /** The one to begin with. Without it, the current account. */
  initialAccount?: AccountModel | null;
  /** Takes the index of the account in sight, when that is another one or has moved in `accounts`. */
  onIndexChanged: (index: number) => void;
  /** Opens another account, from a tile after the last card. Short cards have none. */
  onOpenAccount?: () => void;
  /** Whether the cards are small, for choosing an account in a form. */
  isShort?: boolean;
  /** Short cards show the free cash, not what the account is worth. */
  showCash?: boolean;
  /** The client asks why a short card's account cannot be chosen. */
  onInfoTap?: (account: AccountModel) => void;
  /** The name by which automated checks find the button that hides the balances of short cards. */
  hideBalanceSemanticsId?: string;
}

/** Accounts beside each other, of which the one in sight is chosen. */
export function CardSlider({
  accounts,
  initialAccount,
  onIndexChanged,
  onOpenAccount,
  isShort = false,
  showCash = false,
  onInfoTap,
  hideBalanceSemanticsId = 'short_card_hide_account_balance',
}: CardSliderProps) {
  const [chosen, setChosen] = useState(initialAccount ?? sl(BriefcaseBloc).state.currentAccountOrNull);
  const page = Math.max(
    accounts.findIndex(({ accountId }) => accountId === chosen?.accountId),
    0,
  );
  const place = `${page} ${accounts[page]?.accountId}`;
  const told = useRef(place);
  useEffect(() => {
    if (place !== told.current) onIndexChanged(page);
    told.current = place;
  }, [place, page, onIndexChanged]);

  return (
    <VelkorAccountsSlider
      accounts={accounts}
      page={page}
      onIndexChanged={(index) => setChosen(accounts[index] ?? null)}
      onOpenAccount={isShort ? undefined : onOpenAccount}
      card={({ account, ...visibility }) =>
        isShort ? (
          <ShortCardItem
            {...visibility}
            account={account}
            showCash={showCash}
            onInfoTap={onInfoTap}
            hideBalanceSemanticsId={hideBalanceSemanticsId}
          />
        ) : (
          <AccountCardItem {...visibility} account={account} />
        )
      }
    />
  );
}
