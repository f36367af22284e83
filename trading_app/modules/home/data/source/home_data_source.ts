import { JwtDecodeModel } from '~/core/src/common/data/models/connection/jwt_decode_model';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';

export class HomeDataSource {
  constructor(
    private readonly secureStorage: SecureStorage,
    private readonly api: MainApiService,
  ) {}

  /** The number of the client's agreement with the partner broker: the first active one that its token names. */
  async getAgreement(): Promise<string | null> {
    const token = await this.secureStorage.getJwtToken();
    if (token === null) return null;
    const numbers = JwtDecodeModel.fromToken(token).agreements?.split(' ') ?? [];
    const agreements = await this.api.getUserAgreements();
    const isActive = (number: string) => agreements.find(({ agreement }) => agreement === number)?.status === 'Active';
    return numbers.find(isActive) ?? null;
  }

  /** The given agreement, or else the active one. Without any it throws an error that names the `caller`. */
  async requireAgreement(caller: string, given: string | null = null): Promise<string> {
    const agreement = given ?? (await this.getAgreement());
    if (agreement === null) throw new Error(`agreement is null in ${caller}`);
    return agreement;
  }
}
