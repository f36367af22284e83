import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { PayanywayApiService } from '~/trading_app/core/network/api_services/payanyway_api_service';
import { DataTopUpModel } from '~/trading_app/modules/home/data/models/brisol_top_up/brisol_top_up';
import type { BrisolTopUpLink } from '~/trading_app/modules/home/data/models/brisol_top_up_link/brisol_top_up_link';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import type { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import { PrepareUseCase } from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';

/** What the partner broker calls a top-up. */
const operationType = 'money_input';

export interface BrisolTopUp {
  /** The code of the account. */
  readonly account: string;
  /** The account's agreement; the client's active one where it has none. */
  readonly agreement: string | null;
  /** The code of the payment method. */
  readonly paymentMethod: string;
  readonly amount: number;
}

/** The partner broker takes only whole amounts. */
const whole = (amount: number) => String(Math.trunc(amount));

/** The ways to pay into the accounts of an agreement. */
export class GetPaymentMethodsUseCase extends UseCase {
  private readonly prepare = sl(PrepareUseCase);

  async execute(agreement: string | null): Promise<DataTopUpModel> {
    const { data } = await this.prepare.execute({ operationType, ...(agreement && { agreementNumber: agreement }) });
    return DataTopUpModel.fromJson(data ?? {});
  }
}

/** Whether the amount may be paid in. */
export class ValidateTopUpUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly api = sl(BrisolApiService);

  async execute({ account, amount }: BrisolTopUp): Promise<boolean> {
    const agreementNumber = await this.dataSource.requireAgreement('ValidateTopUpUseCase');
    const { success } = await this.api.validateTopUp({ agreementNumber, account, amount: whole(amount) });
    return success === true;
  }
}

export class CreateTopUpUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly api = sl(BrisolApiService);

  async execute({ account, agreement, paymentMethod, amount }: BrisolTopUp): Promise<PrepareModel> {
    const agreementNumber = await this.dataSource.requireAgreement('CreateTopUpUseCase', agreement);
    const data = { paymentMethod, account, amount: whole(amount) };
    return this.api.createOperation({ agreementNumber, operationType, data });
  }
}

function formOf(link: BrisolTopUpLink): Parameters<PayanywayApiService['topUpPay']>[0] {
  const fields = Object.entries(link.toJson());
  const missing = fields.find(([, value]) => value === null);
  if (missing !== undefined) throw new TypeError(`The top-up link has no ${missing[0]}`);
  return Object.fromEntries(fields.map(([name, value]) => [name, String(value)])) as ReturnType<typeof formOf>;
}

/** The page of the gateway where a top-up is paid. */
export class TopUpLinkUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);
  private readonly gateway = sl(PayanywayApiService);

  async execute(operationId: Id): Promise<string> {
    const { headers } = await this.gateway.topUpPay(formOf(await this.api.topUpLink(operationId)));
    if (headers.location === undefined) throw new Error('The gateway leads nowhere');
    return headers.location;
  }
}
