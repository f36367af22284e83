import type { ComponentProps } from 'react';
import { developerLog } from '~/platform/developer_log';
import { text, value } from '~/platform/fields';
import { openFile } from '~/platform/files';
import { record } from '~/platform/record';
import { SigningPage } from './signing_page';

/** A document that the user signs. */
export class SignDoc extends record('SignDoc', {
  title: text().or(''),
  file: value<File | null>(null),
}) {}

interface DocsSignWidgetProps extends Omit<ComponentProps<typeof SigningPage>, 'documents'> {
  docs: readonly SignDoc[];
}

/** The signing page for documents that are files on the phone. */
export function DocsSignWidget({ docs, ...page }: DocsSignWidgetProps) {
  return (
    <SigningPage {...page} documents={docs.map((doc) => ({ title: doc.title, onOpened: () => void open(doc) }))} />
  );
}

async function open({ title, file }: SignDoc): Promise<void> {
  if (file === null) return;
  try {
    await openFile(file);
  } catch (error) {
    developerLog(`${title} cannot be shown`, { error });
  }
}
