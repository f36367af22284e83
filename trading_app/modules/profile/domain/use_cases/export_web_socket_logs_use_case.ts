import { WebsocketLogStore } from '~/core/src/common/data/network/services/websocket_log_store';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl, UseCase } from '~/platform/locator';
import { DiagnosticsSummaryBuilder } from '~/trading_app/core/logging/diagnostics_summary_builder';
import { NetworkLogsExporter } from '~/trading_app/core/logging/network_logs_exporter';

/** Writes a file of the latest messages of the live streams that can be handed to support. */
export class ExportWebSocketLogsUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);

  async execute(): Promise<File> {
    const summary = Object.entries(await DiagnosticsSummaryBuilder.build(this.appStorage));
    const lines = summary.map(([name, value]) => `${name}: ${value}`).join('\n');
    const events = WebsocketLogStore.instance.dump() || 'no websocket events';
    return NetworkLogsExporter.exportPlainText(`${lines}\n\n${events}\n`);
  }
}
