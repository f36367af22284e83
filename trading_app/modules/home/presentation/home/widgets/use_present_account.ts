import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { sl } from '~/platform/locator';
import { useStateOf } from '~/platform/use_holder';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';

/** The account as it is now: the accounts of a form are as they were when it opened, and their value is stale. */
export function usePresentAccount(account: AccountModel): AccountModel {
  const { accountId } = account;
  const present = useStateOf(sl(BriefcaseBloc), ({ accounts }) =>
    accounts.find((one) => accountId !== null && one.accountId === accountId),
  );
  return present ?? account;
}
