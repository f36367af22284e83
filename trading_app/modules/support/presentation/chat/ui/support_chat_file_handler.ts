import { ShownError } from '~/core/src/common/config/launch';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { developerLog } from '~/platform/developer_log';
import { openFile } from '~/platform/files';
import { HttpClient } from '~/platform/http/client';
import { openOutside } from '~/platform/open_outside';
import { cookiesFor, type OfferedFile } from '~/platform/web_view';

const endings = 'docx?|xlsx?|pptx?|pdf|zip|rar|jpe?g|png|gif|webp|mov|mp4|m4v|m4a|mp3|txt';
/** Match an attachment by its address, or by its whole name. */
const fileAddress = new RegExp(`\\.(${endings})(\\?|#|$)`, 'i');
const fileName = new RegExp(`\\.(${endings})$`, 'i');
const downloadAddress = /\/omnichannel\/download\//i;

const types: Readonly<Record<string, string>> = {
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  mp3: 'audio/mpeg',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  txt: 'text/plain',
};

/**
 * Runs in the chat's page, which can neither show nor save attachments. Tells the app which one is tapped, by its
 * address and its name.
 */
export const attachmentHook = `
  if (!window.__chatAttachHooked) {
    window.__chatAttachHooked = true;
    document.addEventListener('click', (event) => {
      const link = event.target.closest('a[href]');
      if (link === null) return;
      const lines = (link.getAttribute('download') || link.textContent).trim().split(/[\\r\\n]/);
      const name = lines[0].trim();
      const isNamed = [link.href, name].some((text) => ${fileAddress}.test(text));
      if (!isNamed && !${downloadAddress}.test(link.href) && !link.hasAttribute('download')) return;
      event.preventDefault();
      event.stopImmediatePropagation();
      app.call(JSON.stringify(['openChatAttachment', link.href, name]));
    }, true);
  }`;

/** The time-out of a download, in milliseconds: one that stalls would keep all later attachments from opening. */
const LONGEST_SILENCE = 60_000;
/** In milliseconds: one tap on a link may be reported twice. */
const SAME_TAP = 2000;

const none = { url: '', at: Number.NEGATIVE_INFINITY };

let isBusy = false;
let last = none;
SessionEnd.stream.subscribe(() => {
  last = none;
});

const problem = (text: string) => new ShownError(`Exception: ${text}`);

async function download(url: string) {
  const http = new HttpClient({
    connectTimeout: LONGEST_SILENCE,
    receiveTimeout: LONGEST_SILENCE,
    isSuccess: (status) => status < 400,
  });
  const cookie = await cookiesFor(url).catch((error) => {
    developerLog('The page’s cookies cannot be read', { error });
    return '';
  });
  const headers = { Accept: '*/*', ...(cookie !== '' && { Cookie: cookie }) };
  const { data, headers: told } = await http.send({ path: url, headers, answerAs: 'bytes' });
  return { bytes: data as Uint8Array<ArrayBuffer>, told };
}

function looksLikeHtml(bytes: Uint8Array): boolean {
  const start = new TextDecoder().decode(bytes.subarray(0, 64));
  return /^\s*(?:<!doctype html|<html)/i.test(start);
}

/** The parameters of a Content-Disposition, as in `attachment; filename="a.pdf"`. */
function parametersOf(disposition: string): ReadonlyMap<string, string> {
  const parameters = disposition.matchAll(/;\s*([^\s=;]+)\s*=\s*(?:"((?:[^"\\]|\\.)*)"|([^;]*))/g);
  return new Map(
    [...parameters].map(([, name = '', quoted, plain = '']) => [
      name.toLowerCase(),
      quoted?.replace(/\\(.)/g, '$1') ?? plain,
    ]),
  );
}

function decoded(name: string): string {
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}

function endingOfType(type = ''): string | undefined {
  const plain = type.split(';')[0]?.trim().toLowerCase();
  return Object.keys(types).find((ending) => types[ending] === plain);
}

/** Names the file after its type alone, as in "attachment.pdf". */
export function localFileName(
  url: string,
  told: Readonly<Record<string, string>>,
  { type, name }: Partial<OfferedFile> = {},
): string {
  const parameters = parametersOf(told['content-disposition'] ?? '');
  const encoded = /^utf-8'[^']*'(.*)$/i.exec(parameters.get('filename*') ?? '')?.[1];
  const names = [encoded, parameters.get('filename'), name, new URL(url).pathname.split('/').at(-1)];
  const named = names
    .map(
      (candidate = '') =>
        fileName.exec(
          decoded(
            candidate
              .trim()
              .split(/[\r\n]/)[0]
              ?.trim() ?? '',
          ),
        )?.[1],
    )
    .find((ending) => ending !== undefined);
  return `attachment.${named?.toLowerCase() ?? endingOfType(told['content-type']) ?? endingOfType(type) ?? 'bin'}`;
}

/** Tries less and less exact types until the phone has a viewer. The empty one lets the phone decide. */
async function openWithAnyViewer(bytes: Uint8Array<ArrayBuffer>, name: string): Promise<boolean> {
  const known = types[name.split('.').at(-1) ?? ''] ?? '*/*';
  for (const type of ['', known, '*/*', 'application/octet-stream']) {
    try {
      await openFile(new File([bytes], name, { type }));
      return true;
    } catch (error) {
      if (Object(error).code === 'STORAGE_FULL') throw error;
      developerLog(`No viewer for ${name} as "${type}"`, { error });
    }
  }
  return false;
}

/** Opens the attachments of a chat outside its page. */
export const SupportChatFileHandler = {
  isFileUrl: (url: string): boolean => fileAddress.test(url) || downloadAddress.test(url),

  /**
   * Fetches a file with the cookies of the chat's page, and shows it. One at a time: others that are asked for
   * meanwhile are ignored, and so is the second tap of a double tap.
   */
  async downloadAndOpen(url: string, known: Partial<OfferedFile> = {}): Promise<void> {
    const now = Date.now();
    if (isBusy || (url === last.url && now - last.at < SAME_TAP)) return;
    isBusy = true;
    last = { url, at: now };
    try {
      const { bytes, told } = await SessionEnd.guard(download(url));
      if (bytes.length === 0) throw problem('Empty file');
      if (looksLikeHtml(bytes)) throw problem('Got HTML instead of file (auth/cookie issue)');
      const name = `${now}_${localFileName(url, told, known)}`;
      if ((await openWithAnyViewer(bytes, name)) || (await openOutside(url))) return;
      throw problem('No APP found to open this file');
    } finally {
      isBusy = false;
    }
  },
};
