import { registerPlugin } from '@capacitor/core';
import { base64Of, fromBase64 } from './base64';
import { Turns } from './turns';

export interface SentFile {
  readonly name: string;
  readonly type: string;
  /** In base 64. */
  readonly data: string;
}

/** On the phone `platform/android/FilesPlugin.java`. */
export interface FilesPlugin {
  writeDocument(given: { name: string; data: string }): Promise<void>;
  readDocument(given: { name: string }): Promise<{ data?: string }>;
  deleteDocument(given: { name: string }): Promise<void>;
  deleteDocuments(): Promise<void>;
  deletePhotos(): Promise<void>;
  saveToDownloads(given: SentFile): Promise<{ savedAs?: string }>;
  saveToGallery(given: SentFile): Promise<{ savedAs?: string }>;
  open(given: SentFile): Promise<void>;
}

const plugin = registerPlugin<FilesPlugin>('Files', {
  web: async () => new (await import('./browser_files')).BrowserFiles(),
});

/** Without this queue, a document that is still being encoded would be written after a later deletion (race). */
const changes = new Turns();

/** Keeps a file in the app's own folder, in place of an earlier one of its name. No other app sees it. */
export function writeDocument(file: File): Promise<void> {
  return changes.take(async () => plugin.writeDocument({ name: file.name, data: await base64Of(file) }));
}

/** Null where there is none of that name. */
export async function readDocument(name: string): Promise<File | null> {
  const { data } = await plugin.readDocument({ name });
  return data === undefined ? null : new File([fromBase64(data)], name);
}

/** A file that is not there counts as deleted. */
export function deleteDocument(name: string): Promise<void> {
  return changes.take(() => plugin.deleteDocument({ name }));
}

/** Deletes all documents, and the copies that `openFile` has made for viewers. */
export function deleteDocuments(): Promise<void> {
  return changes.take(() => plugin.deleteDocuments());
}

/** Deletes what the camera took for the app. */
export function deletePhotos(): Promise<void> {
  return plugin.deletePhotos();
}

async function sent(file: File): Promise<SentFile> {
  return { name: file.name, type: file.type, data: await base64Of(file) };
}

/** Puts a file where its user finds it, and tells where that is. Older phones ask for permission first. */
export async function saveToDownloads(file: File): Promise<string> {
  const { savedAs } = await plugin.saveToDownloads(await sent(file));
  if (!savedAs) throw new Error('Failed to save file to Downloads');
  return savedAs;
}

/** Puts a picture among those of the phone. False when its user does not permit that; only older phones ask. */
export async function saveToGallery(picture: File): Promise<boolean> {
  try {
    await plugin.saveToGallery(await sent(picture));
    return true;
  } catch (error) {
    if ((error as { code?: unknown }).code === 'PERMISSION_DENIED') return false;
    throw error;
  }
}

/** Hands a file to the viewer that the phone has for its type. Fails when it has none. */
export async function openFile(file: File): Promise<void> {
  await plugin.open(await sent(file));
}
