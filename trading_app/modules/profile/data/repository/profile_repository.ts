import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import type { MainApiService, ReportRequest } from '~/core/src/common/data/network/services/main_api_service';
import type { Id } from '~/platform/numbers';
import { pdfFile } from '~/trading_app/core/common/pdf_file';

export class ProfileRepository {
  constructor(private readonly api: MainApiService) {}

  /** Blocked agreements too. */
  getAgreements(userId: Id): Promise<readonly AgreementModel[]> {
    return this.api.getAgreements(userId);
  }

  async getReportAdvices(request: ReportRequest): Promise<File> {
    return pdfFile(await this.api.loadReportAdvices(request));
  }

  async getReportTrades(request: ReportRequest): Promise<File> {
    return pdfFile(await this.api.loadReportTrades(request));
  }
}
