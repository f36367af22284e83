import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { sl } from '~/platform/locator';
import { useStateOf } from '~/platform/use_holder';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';

/** What an account is worth changes all the time, and the accounts of a form are as they were when it opened. */
export function usePresentAccount(account: AccountModel): AccountModel {
  const { accountId } = account;
  const present = useStateOf(sl(BriefcaseBloc), ({ accounts }) =>
    accounts.find((one) => accountId !== null && one.accountId === accountId),
  );
  return present ?? account;
}
