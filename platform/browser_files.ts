import { fromBase64, toBase64 } from './base64';
import { BrowserVault } from './browser_vault';
import type { FilesPlugin, SentFile } from './files';

export class BrowserFiles implements FilesPlugin {
  private readonly documents = new BrowserVault('documents');

  writeDocument({ name, data }: { name: string; data: string }): Promise<void> {
    return this.documents.write(name, fromBase64(data));
  }

  async readDocument({ name }: { name: string }) {
    const bytes = await this.documents.read(name);
    return bytes === null ? {} : { data: toBase64(bytes) };
  }

  deleteDocument({ name }: { name: string }): Promise<void> {
    return this.documents.delete(name);
  }

  deleteDocuments(): Promise<void> {
    return this.documents.deleteAll();
  }

  /** A browser keeps no photos. */
  async deletePhotos(): Promise<void> {}

  async saveToDownloads({ name, type, data }: SentFile) {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([fromBase64(data)], { type }));
    link.download = name;
    link.click();
    URL.revokeObjectURL(link.href);
    return { savedAs: name };
  }

  /** A browser has no other place for pictures. */
  saveToGallery(picture: SentFile) {
    return this.saveToDownloads(picture);
  }

  async open({ type, data }: SentFile): Promise<void> {
    // A browser would show a file without a type as text.
    const known = type || 'application/octet-stream';
    open(URL.createObjectURL(new Blob([fromBase64(data)], { type: known })), '_blank');
  }
}
