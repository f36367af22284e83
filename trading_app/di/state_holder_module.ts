import { locator } from '~/platform/locator';
import { NavBarBloc } from '~/trading_app/modules/common/presentation/nav_bar/nav_bar_bloc';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { WebsocketHomeCubit } from '~/trading_app/modules/home/presentation/home/websocket_home_cubit';
import { NotificationsBloc } from '~/trading_app/modules/home/presentation/notifications/notifications_bloc';
import { ProfileCubit } from '~/trading_app/modules/profile/presentation/profile/profile_cubit';
import { AdvicesCubit } from '~/trading_app/modules/strategy/presentation/advices/advices_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { FavoritesCubit } from '~/trading_app/quenna_invest/modules/market/common/favorites_cubit';

/** The state that all screens share. It is made when a screen first asks for it, and never closed. */
export function registerStateHolders(): void {
  locator.lazySingleton(ProfileCubit, () => new ProfileCubit());
  locator.lazySingleton(BriefcaseBloc, () => new BriefcaseBloc());
  locator.lazySingleton(WebsocketHomeCubit, () => new WebsocketHomeCubit());
  locator.lazySingleton(NavBarBloc, () => new NavBarBloc());
  locator.lazySingleton(NotificationsBloc, () => new NotificationsBloc());
  locator.lazySingleton(ConnectedStrategiesBloc, () => new ConnectedStrategiesBloc());
  locator.lazySingleton(AdvicesCubit, () => new AdvicesCubit());
  locator.lazySingleton(FavoritesCubit, () => new FavoritesCubit());
}
