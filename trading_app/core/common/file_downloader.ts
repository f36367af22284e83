import { developerLog } from '~/platform/developer_log';
import { openFile } from '~/platform/files';
import { HttpClient } from '~/platform/http/client';
import { sl, UseCase } from '~/platform/locator';
import { withLoadingOverlay } from '~/trading_app/core/widgets/loading_overlay';
import { pdfFile } from './pdf_file';

/** Fetches a document without sending the client's tokens: its address may lead anywhere. */
class DownloadFileUseCase extends UseCase {
  async execute(address: string): Promise<File> {
    const { data } = await new HttpClient().send({ path: address, answerAs: 'bytes' });
    return pdfFile(data as Uint8Array<ArrayBuffer>);
  }
}

/** Shows a document in the phone's own viewer. A failure is only logged: the user can tap again. */
export async function openFileUrl(address: string): Promise<void> {
  try {
    await openFile(await withLoadingOverlay(sl(DownloadFileUseCase).execute(address)));
  } catch (error) {
    developerLog(`error open file ${address}`, { error });
  }
}
