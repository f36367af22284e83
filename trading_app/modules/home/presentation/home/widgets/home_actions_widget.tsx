import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AppTileButton } from '~/core/src/common/presentation/buttons/app_tile_button';
import type { RouteValue } from '~/platform/router/route';
import { useRouter } from '~/platform/router/router_view';
import { OrdersRoute, PortfolioAnalyseRoute, VelkorTopUpWrapperRoute } from '~/trading_app/navigation/routes';
import styles from './home_actions_widget.module.css';

interface HomeActionsWidgetProps {
  accounts: readonly AccountModel[];
  /** The current one. */
  account: AccountModel;
}

/** What clients do most with an account, in a row under it. */
export function HomeActionsWidget({ accounts, account }: HomeActionsWidgetProps) {
  const { applications, toRefill, analysis } = useMessages();
  const router = useRouter();

  function analyse() {
    const { accountId } = account;
    if (accountId !== null) void router.push(PortfolioAnalyseRoute({ accountId: String(accountId) }));
  }
  const open = (page: RouteValue) => () => void router.push(page);
  const tiles = [
    ['newsstand', applications, open(OrdersRoute())],
    ['add_circle', toRefill, open(VelkorTopUpWrapperRoute({ accounts, account }))],
    ['leaderboard', analysis, analyse],
  ] as const;
  return (
    <div className={styles.row}>
      {tiles.map(([icon, label, onPressed]) => (
        <AppTileButton
          key={icon}
          icon={`assets/icons/${icon}.svg`}
          color="var(--accent-on-container)"
          label={label}
          onPressed={onPressed}
        />
      ))}
    </div>
  );
}
