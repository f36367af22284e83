import { beforeEach, expect, it, vi } from 'vitest';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { FakeWire } from '~/platform/testing/wire';
import { localFileName, SupportChatFileHandler } from './support_chat_file_handler';

const phone = vi.hoisted(() => ({
  wire: undefined as FakeWire | undefined,
  opened: [] as string[],
  viewers: [] as string[],
  problem: {},
  openOutside: vi.fn(async () => false),
}));
vi.mock(import('~/platform/http/transport'), async (original) => ({
  ...(await original()),
  platformTransport: (request) => (phone.wire as FakeWire).transport(request),
}));
vi.mock('~/platform/web_view', () => ({ cookiesFor: async () => 'a=1; b=2' }));
vi.mock('~/platform/open_outside', () => ({ openOutside: phone.openOutside }));
vi.mock('~/platform/files', () => ({
  openFile: async ({ name, type }: File) => {
    phone.opened.push(`${name.replace(/^\d+/, '0')} ${type}`);
    if (!phone.viewers.includes(type)) throw phone.problem;
  },
}));

const FILE = 'https://help.example/omnichannel/Download/7';

beforeEach(() => {
  // Forgets the last tap.
  SessionEnd.raise();
  phone.wire = new FakeWire('200 %PDF');
  phone.opened = [];
  phone.viewers = [''];
});

it.each([
  [`attachment; filename="a.doc"; filename*=UTF-8'en'%D0%90.PDF`, '', '', 'pdf'],
  ['attachment; FileName="a \\"b\\"; c.XLSX"', '', '', 'xlsx'],
  ['attachment; filename=100%.txt', '', '', 'txt'],
  ['attachment; filename="a.exe"', 'plan.webp\nof today', '', 'webp'],
  ['"; filename', 'plan', 'Image/JPEG; charset=utf-8', 'jpg'],
  ['', 'a.pdf.exe', 'application/zip', 'bin'],
])('tells what kind of file %s, "%s" and "%s" stand for: %s', (disposition, name, type, ending) => {
  const told = { 'content-disposition': disposition, 'content-type': type };
  expect(localFileName(FILE, told, { name })).toBe(`attachment.${ending}`);
});

it('opens an attachment once, with the cookies of its page, which no other host gets', async () => {
  const wire = new FakeWire('302 ', '200 %PDF');
  wire.headers = { location: 'https://files.example/7.docx' };
  phone.wire = wire;
  const taps = [FILE, FILE, 'https://help.example/other.pdf'];
  await Promise.all(taps.map((url) => SupportChatFileHandler.downloadAndOpen(url)));
  await SupportChatFileHandler.downloadAndOpen(FILE);
  expect(wire.sent.map(({ url, headers }) => [url, headers.Cookie])).toEqual([
    [FILE, 'a=1; b=2'],
    ['https://files.example/7.docx', undefined],
  ]);
  expect(phone.opened).toEqual(['0_attachment.bin ']);
});

it('tries less and less exact types to find a viewer, then looks for an app that takes the link', async () => {
  phone.viewers = ['*/*'];
  const open = (url: string) => SupportChatFileHandler.downloadAndOpen(url);
  await open('https://help.example/a.mov?x=1');
  expect(phone.opened).toEqual(['0_attachment.mov ', '0_attachment.mov video/quicktime', '0_attachment.mov */*']);
  phone.viewers = [];
  await expect(open(FILE)).rejects.toThrow('Exception: No APP found to open this file');
  phone.openOutside.mockResolvedValueOnce(true);
  await open('https://help.example/b.mov');
  phone.problem = { code: 'STORAGE_FULL' };
  await expect(open(FILE)).rejects.toBe(phone.problem);
});

it.each([
  ['200 ', 'Exception: Empty file'],
  ['200  \n<!DOCTYPE HTML>', 'Exception: Got HTML instead of file (auth/cookie issue)'],
  ['404 gone', 'The server answered 404'],
])('refuses "%s", and is ready for the next', async (answer, message) => {
  phone.wire = new FakeWire(answer, '200 %PDF');
  await expect(SupportChatFileHandler.downloadAndOpen(FILE)).rejects.toThrow(message);
  await SupportChatFileHandler.downloadAndOpen('https://help.example/a.pdf');
  expect(phone.opened).toEqual(['0_attachment.pdf ']);
});

it.each(['file:///data/secret.pdf', 'blob:https://help.example/1', 'javascript:alert(1)//a.pdf'])(
  'fetches nothing from %s',
  async (url) => {
    await expect(SupportChatFileHandler.downloadAndOpen(url)).rejects.toThrow();
    expect(phone.wire?.sent).toEqual([]);
  },
);
