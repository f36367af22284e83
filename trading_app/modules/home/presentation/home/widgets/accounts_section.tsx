import type { ComponentProps } from 'react';
import { sl } from '~/platform/locator';
import { useStateOf } from '~/platform/use_holder';
import { CreateAccountMixin } from '~/trading_app/modules/create_account/presentation/create_account_mixin';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { AccountCardItem } from './account_card_item';
import styles from './accounts_section.module.css';
import { HomeActionsWidget } from './home_actions_widget';
import { VelkorAccountsSlider } from './velkor_accounts_slider';

/** The accounts, and what can be done with the one in sight. */
export function AccountsSection({
  card = (given) => <AccountCardItem {...given} />,
}: Partial<Pick<ComponentProps<typeof VelkorAccountsSlider>, 'card'>>) {
  const briefcase = sl(BriefcaseBloc);
  const { accounts, getAccounts: shown, pages, currentIndex, currentAccountOrNull: current } = useStateOf(briefcase);
  return (
    <div className={styles.section}>
      <VelkorAccountsSlider
        card={card}
        accounts={shown}
        page={Math.max(pages.indexOf(currentIndex), 0)}
        onIndexChanged={(page) => briefcase.onIndexChanged(pages[page] ?? 0)}
        onOpenAccount={() => void CreateAccountMixin.openAdditionalAccount()}
      />
      {current && <HomeActionsWidget accounts={accounts} account={current} />}
    </div>
  );
}
