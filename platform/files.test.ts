// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { deleteDocuments, readDocument, writeDocument } from './files';

vi.mock('@capacitor/core', () => {
  const documents = new Map<string, string>();
  const plugin = {
    writeDocument: async ({ name, data }: { name: string; data: string }) => void documents.set(name, data),
    readDocument: async ({ name }: { name: string }) => ({ data: documents.get(name) }),
    deleteDocuments: async () => documents.clear(),
  };
  return { registerPlugin: () => plugin };
});

it('deletes also a document that is still being encoded', async () => {
  const photo = new File(['photo'], 'passport.jpg');
  await writeDocument(photo);
  expect(await (await readDocument(photo.name))?.text()).toBe('photo');
  await Promise.all([writeDocument(photo), deleteDocuments()]);
  expect(await readDocument(photo.name)).toBeNull();
});
