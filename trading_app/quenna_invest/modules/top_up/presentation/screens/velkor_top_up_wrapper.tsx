import { useEffect, useEffectEvent } from 'react';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { lifecycleChanges } from '~/platform/lifecycle';
import { Outlet, useRouter } from '~/platform/router/router_view';
import { Provide, useHolder } from '~/platform/use_holder';
import { accountsWith } from '~/trading_app/quenna_invest/modules/money/accounts_with';
import { GoBack } from '~/trading_app/quenna_invest/modules/money/go_back';
import { VelkorTopUpCubit } from '~/trading_app/quenna_invest/modules/top_up/presentation/cubit/velkor_top_up_cubit';

interface VelkorTopUpWrapperScreenProps {
  accounts: readonly AccountModel[];
  account?: AccountModel;
  /** In drams. */
  amount?: number;
}

/** The pages on which the client tops up an account. */
export function VelkorTopUpWrapperScreen({ accounts, account = accounts[0], amount }: VelkorTopUpWrapperScreenProps) {
  return account === undefined ? <GoBack /> : <TopUpFlow accounts={accounts} account={account} amount={amount} />;
}

function TopUpFlow({ accounts, account, amount }: VelkorTopUpWrapperScreenProps & { account: AccountModel }) {
  const router = useRouter();
  const cubit = useHolder(() => {
    // Cards pay whole drams: the field would cut the rest off, and the client would pay too little.
    const whole = amount === undefined ? null : Math.round(amount);
    return new VelkorTopUpCubit({
      accounts: accountsWith(account, accounts),
      selectedAccount: account,
      amount: whole,
    });
  });

  /** Closes the pages after a visit to the wallet: the client has paid there, or has given up. */
  const leave = useEffectEvent(() => cubit.state.isInWallet && void router.pop());
  useEffect(() => {
    let wasAway = false;
    const subscription = lifecycleChanges.subscribe((change) => {
      if (change === 'resumed' && wasAway) leave();
      wasAway = change === 'paused';
    });
    return () => subscription.unsubscribe();
  }, []);

  return (
    <Provide holders={[cubit]}>
      <Outlet />
    </Provide>
  );
}
