import { groupByDay } from '~/core/src/extensions/group_by_day';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import type { OperationModel } from '~/trading_app/modules/home/data/models/operation/operation_model';

export class OperationState extends record('OperationState', {
  isLoading: value(false),
  /** Why the latest load failed. */
  message: value<string | null>(null),
  operations: value<readonly OperationModel[]>([]),
}) {
  /** The days in the order in which they came, each from morning to evening. */
  get sorted(): readonly OperationModel[] {
    const days = groupByDay(this.operations, ({ date }) => date);
    return [...days.values()].flatMap((ofDay) => ofDay.toSorted((one, other) => Number(one.date) - Number(other.date)));
  }
}

/** What the partner broker has done under one agreement. */
export class OperationCubit extends SessionCubit<OperationState> {
  private readonly api = sl(BrisolApiService);

  constructor(private readonly agreement: string) {
    super(new OperationState());
    void this.get();
  }

  async get(): Promise<void> {
    await this.launch(this.api.loadOperationHistory(this.agreement), {
      load: 'operations',
      loading: (isLoading) => this.change({ isLoading }),
      resultData: (operations) =>
        this.change({ operations: operations.filter(({ date }) => date !== null), message: null }),
      errorData: (message) => this.change({ message }),
    });
  }
}
