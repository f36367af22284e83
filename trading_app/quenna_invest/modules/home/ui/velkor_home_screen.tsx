import { useMessages } from '~/core/generated/l10n';
import { sl } from '~/platform/locator';
import { Provide, useHolder } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { usePageError } from '~/trading_app/core/common/use_page_error';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { HomeFrame, HomeTab } from '~/trading_app/modules/home/presentation/home/home_frame';
import { AccountsSection } from '~/trading_app/modules/home/presentation/home/widgets/accounts_section';
import { useLocaleChange } from '~/trading_app/modules/profile/presentation/settings/use_locale_change';
import { VelkorHomeCubit } from '~/trading_app/quenna_invest/modules/home/cubit/velkor_home_cubit';
import { useLostPayment } from '~/trading_app/quenna_invest/modules/top_up/presentation/use_lost_payment';
import { VelkorAccountCardItem } from './accounts/velkor_account_card_item';
import { HomeSections } from './home_sections';
import { useCutOff } from './use_cut_off';

/** The home tab: the client's accounts, and what there is to invest in. */
export function VelkorHomeScreen() {
  return (
    <HomeTab>
      <HomePage />
    </HomeTab>
  );
}

function HomePage() {
  const { velkorHomeTitle } = useMessages();
  const home = useHolder(() => new VelkorHomeCubit());
  useLocaleChange(() => void home.get());
  useLongReturn(() => home.get());
  usePageError(home);
  useLostPayment();
  useCutOff();

  function refresh() {
    void sl(BriefcaseBloc).getAccounts();
    void home.get();
  }
  return (
    <Provide holders={[home]}>
      <HomeFrame title={velkorHomeTitle} onRefresh={refresh}>
        <AccountsSection card={(given) => <VelkorAccountCardItem {...given} />} />
        <HomeSections />
      </HomeFrame>
    </Provide>
  );
}
