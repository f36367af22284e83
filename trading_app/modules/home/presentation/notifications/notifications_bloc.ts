import type { NotificationModel } from '~/core/src/common/data/models/notification/notification_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { PagedCubit, paged } from '~/trading_app/core/common/paged_cubit';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';

export class NotificationsState extends record('NotificationsState', {
  ...paged<NotificationModel>(),
  /** Some came since the list was last opened. */
  hasNewNotifications: value(false),
}) {}

/** What the broker told the client. */
export class NotificationsBloc extends PagedCubit<NotificationModel, NotificationsState> {
  private readonly repository = sl(HomeRepository);

  constructor() {
    super(new NotificationsState());
  }

  toggleNotification(hasNewNotifications: boolean): void {
    this.change({ hasNewNotifications });
  }

  protected override get isOfClient(): boolean {
    return false;
  }

  protected idOf({ notificationId }: NotificationModel): unknown {
    return notificationId;
  }

  protected loadPage(page: number): Promise<PaginatedList<NotificationModel>> {
    return this.repository.getNotificationsPaginated(page);
  }
}
