import { launch } from '~/core/src/common/config/launch';
import { sl } from '~/platform/locator';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { ProfileRepository } from '~/trading_app/modules/profile/data/repository/profile_repository';
import { ProfileCubit } from '~/trading_app/modules/profile/presentation/profile/profile_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';

/** Loads what the app shows of the client, once they have signed in or their accounts have changed. */
export function reloadClient(): void {
  void sl(BriefcaseBloc).getAccounts();
  void sl(ProfileCubit).getMe();
  void sl(ConnectedStrategiesBloc).get();
  void launch(sl(ProfileRepository).getAgreements());
}
