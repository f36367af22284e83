import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl, UseCase } from '~/platform/locator';
import { DiagnosticsSummaryBuilder } from '~/trading_app/core/logging/diagnostics_summary_builder';
import { NetworkLogsExporter } from '~/trading_app/core/logging/network_logs_exporter';

interface ExportNetworkLogsParams {
  /** A file of the client's that goes along with the log. */
  readonly attachment?: File | null;
}

/** Writes a file of the latest requests that can be handed to support. */
export class ExportNetworkLogsUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);

  async execute({ attachment = null }: ExportNetworkLogsParams = {}): Promise<File> {
    return NetworkLogsExporter.export(attachment, await DiagnosticsSummaryBuilder.build(this.appStorage));
  }
}
