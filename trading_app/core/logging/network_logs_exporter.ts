import { describeExchange, LogPoolManager } from '~/core/src/common/data/network/log_pool_manager';
import { saveToDownloads, writeDocument } from '~/platform/files';
import { encodeJson } from '~/platform/json';

function textFile(name: string, content: string): File {
  return new File([content], `${name}_${Date.now()}.txt`, { type: 'text/plain' });
}

function block(value: unknown): string {
  return `${encodeJson(value, { indent: 2 })}\n\n`;
}

/** The file's text, or an empty one where it holds no text. */
async function textOf(file: File): Promise<string> {
  const bytes = new Uint8Array(await file.arrayBuffer());
  if (bytes.includes(0)) return '';
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return '';
  }
}

/** Writes what the app logged into files that can be handed to support. */
export const NetworkLogsExporter = {
  /** A log that is sent along with an attachment of the client's is not saved to the downloads. */
  async export(attachment: File | null, summary: Readonly<Record<string, string>>): Promise<File> {
    const exchanges = [...LogPoolManager.getInstance().logMap.values()].map(describeExchange);
    let content = [summary, ...exchanges].map(block).join('');
    if (attachment !== null) content += `attachment: ${attachment.name}\n${await textOf(attachment)}\n\n`;
    const file = textFile('network_logs', content);
    await writeDocument(file);
    if (attachment === null) await saveToDownloads(file);
    return file;
  },

  async exportPlainText(content: string): Promise<File> {
    const file = textFile('websocket_logs', content);
    await writeDocument(file);
    await saveToDownloads(file);
    return file;
  },
};
