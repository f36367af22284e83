import { expect, it } from 'vitest';
import { toBase64 } from '~/platform/base64';
import { SignDocs } from './sign_docs';

const data = toBase64(new TextEncoder().encode('text'));

it('names files safely, and no two alike', () => {
  const docs = new SignDocs();
  const sent = [
    ['Agreement', 'pdf'],
    ['agreement.PDF', 'pdf'],
    ['../../etc/Agreement', '.pdf'],
    ['C:\\fees\u0000\n<1>', 'png'],
    [null, null],
    ['..', 'a/../b'],
    ['/', null],
    ['Հ'.repeat(130), 'pdf'],
  ] as const;
  const files = sent.map(([fileName, extension]) => docs.read('Title', { fileName, extension, data }).file);
  expect(files.map((file) => `${file?.name} ${file?.type}`)).toEqual([
    'Agreement.pdf application/pdf',
    'agreement 2.pdf application/pdf',
    'Agreement 3.pdf application/pdf',
    'fees_1_.png image/png',
    'Title.pdf application/pdf',
    '...b ',
    'document.pdf application/pdf',
    `${'Հ'.repeat(80)}.pdf application/pdf`,
  ]);
});

it('lists a document without content, and refuses what is not Base64', async () => {
  const file = { fileName: 'a', extension: 'pdf' };
  const docs = new SignDocs();
  expect(docs.read('Fees', { ...file, data: null })).toMatchObject({ title: 'Fees', file: null });
  expect(await docs.read('Fees', { ...file, data }).file?.text()).toBe('text');
  expect(() => docs.read('Fees', { ...file, data: '%' })).toThrow();
});
