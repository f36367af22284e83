import type { DateRange } from '~/core/src/common/presentation/calendar/calendar_bottom_sheet';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import type { DateTime } from '~/platform/date_time';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { pdfFile } from '~/trading_app/core/common/pdf_file';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { ProfileRepository } from '~/trading_app/modules/profile/data/repository/profile_repository';

interface RecommendationReportParams {
  readonly accountId: Id;
  readonly range: DateRange;
  /** Whether the report goes to the client's e-mail address. */
  readonly sendToEmail: boolean;
}

function requestOf({ accountId, range, sendToEmail }: RecommendationReportParams) {
  const { formatToBackend } = XDateTime;
  const contentType = sendToEmail ? 'email' : null;
  return { accountId, from: formatToBackend(range.start), to: formatToBackend(range.end), contentType };
}

/** The report on the broker's recommendations. */
export class GetReportAdvicesUseCase extends UseCase {
  private readonly repository = sl(ProfileRepository);

  execute(params: RecommendationReportParams): Promise<File> {
    return this.repository.getReportAdvices(requestOf(params));
  }
}

/** The report on the trades made on these recommendations. */
export class GetReportTradesUseCase extends UseCase {
  private readonly repository = sl(ProfileRepository);

  execute(params: RecommendationReportParams): Promise<File> {
    return this.repository.getReportTrades(requestOf(params));
  }
}

interface DownloadBrisolPdfReportParams {
  readonly agreement: string;
  /** The day, or any day of the month. */
  readonly date: DateTime;
  readonly isMonthly: boolean;
}

/** The partner broker's report on a day or a month. */
export class DownloadBrisolPdfReportUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);

  async execute({ agreement, date, isMonthly }: DownloadBrisolPdfReportParams): Promise<File> {
    const period = XDateTime.formatDate(date, isMonthly ? 'yyyyMM' : 'yyyyMMdd');
    return pdfFile(await this.api.downloadPdfReport(agreement, period));
  }
}

interface ReportDatesParams {
  readonly agreement: string;
  readonly timeRange: 'daily' | 'monthly';
}

/** The days that have such a report, or the first days of the months that have one, the latest last. */
export class ReportDatesUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);

  async execute({ agreement, timeRange }: ReportDatesParams): Promise<readonly DateTime[]> {
    const { formatToDateTime: dates } = await this.api.reportDates(agreement, { market: 'united', timeRange });
    return dates.toSorted((a, b) => a.millisecondsSinceEpoch - b.millisecondsSinceEpoch);
  }
}
