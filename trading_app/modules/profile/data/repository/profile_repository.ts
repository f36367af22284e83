import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import type { MainApiService, ReportRequest } from '~/core/src/common/data/network/services/main_api_service';
import { type Asked, LatestResult } from '~/trading_app/core/common/latest_result';
import { pdfFile } from '~/trading_app/core/common/pdf_file';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';

export class ProfileRepository {
  private readonly agreements = new LatestResult<readonly AgreementModel[]>(async () => {
    const userId = await this.secureStorage.getUserId();
    if (userId === null) throw new Error('id is null');
    return this.api.getAgreements(userId);
  });

  constructor(
    private readonly api: MainApiService,
    private readonly secureStorage: SecureStorage,
  ) {}

  /** Blocked agreements too. */
  getAgreements(asked?: Asked): Promise<readonly AgreementModel[]> {
    return this.agreements.get(asked);
  }

  async getReportAdvices(request: ReportRequest): Promise<File> {
    return pdfFile(await this.api.loadReportAdvices(request));
  }

  async getReportTrades(request: ReportRequest): Promise<File> {
    return pdfFile(await this.api.loadReportTrades(request));
  }
}
