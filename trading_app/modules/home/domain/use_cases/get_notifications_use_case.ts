import type { NotificationModel } from '~/core/src/common/data/models/notification/notification_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { sl, UseCase } from '~/platform/locator';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';

export class GetNotificationsUseCase extends UseCase {
  private readonly repository = sl(HomeRepository);

  execute(page: number): Promise<PaginatedList<NotificationModel>> {
    return this.repository.getNotificationsPaginated(page);
  }
}
