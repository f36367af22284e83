import { fromBase64 } from '~/platform/base64';
import { text, value } from '~/platform/fields';
import { record } from '~/platform/record';
import type { ClientFileResponse } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/client_file_response';

/** A document that the client signs. */
export class SignDoc extends record('SignDoc', {
  title: text().or(''),
  /** Null where the broker sent nothing to read. */
  file: value<File | null>(null),
}) {}

/** A document as the cabinet sends it. */
type SentFile = Pick<ClientFileResponse, 'data' | 'extension' | 'fileName'>;

const types: Readonly<Record<string, string>> = {
  pdf: 'application/pdf',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
};

/** In letters. Phones refuse names of more than 255 bytes, and an Armenian or Russian letter has two, others three. */
const LONGEST_NAME = 80;

/** The last segment of a name, with nothing in it that a file's name may not hold. */
function safeName(name: string): string {
  const last = name.split(/[\\/]/).at(-1) ?? '';
  return last.replace(/\p{Cc}/gu, '').replace(/[:*?"<>|]/g, '_');
}

/**
 * Makes files that the phone can show of documents that are signed together. No two get the same name: the client would
 * read one and sign another.
 */
export class SignDocs {
  private readonly names = new Set<string>();

  /** Fails when the content is not Base64. */
  read(title: string, { fileName, extension, data }: SentFile): SignDoc {
    if (!data) return new SignDoc({ title });
    const ending = safeName(extension ?? '').replace('.', '') || 'pdf';
    const name = this.distinct(safeName(fileName ?? title), ending);
    // Without a type, the phone goes by the name.
    const type = types[ending.toLowerCase()] ?? '';
    return new SignDoc({ title, file: new File([fromBase64(data)], name, { type }) });
  }

  private distinct(name: string, ending: string): string {
    const hasEnding = name.toLowerCase().endsWith(`.${ending.toLowerCase()}`);
    const stem = (hasEnding ? name.slice(0, -ending.length - 1) : name).slice(0, LONGEST_NAME) || 'document';
    let distinct = `${stem}.${ending}`;
    for (let count = 2; this.names.has(distinct.toLowerCase()); count++) distinct = `${stem} ${count}.${ending}`;
    this.names.add(distinct.toLowerCase());
    return distinct;
  }
}
