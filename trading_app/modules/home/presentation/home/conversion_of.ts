import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { RouteValue } from '~/platform/router/route';
import { ConversionRoute } from '~/trading_app/navigation/routes';

/** The page that converts all that an account holds in a currency. The client may choose another of the accounts there. */
export function conversionOf(
  symbol: string | null,
  account: AccountModel,
  accounts: readonly AccountModel[],
): RouteValue<void> {
  const held = account.positions?.find((position) => position.symbol === symbol);
  return ConversionRoute({
    accounts,
    selectedAccount: account,
    initialAmount: held?.shares ?? 0,
    ...(symbol !== null && { initialFromCurrencySymbol: symbol }),
  });
}
