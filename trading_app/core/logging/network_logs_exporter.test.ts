import { beforeEach, expect, it, vi } from 'vitest';
import { HttpLogInterceptor } from '~/core/src/common/data/network/interceptors/http_log_interceptor';
import { LogPoolManager } from '~/core/src/common/data/network/log_pool_manager';
import { HttpClient } from '~/platform/http/client';
import { FakeWire } from '~/platform/testing/wire';
import { NetworkLogsExporter } from './network_logs_exporter';

const files = vi.hoisted(() => ({ documents: [] as string[], downloads: [] as string[] }));
vi.mock('~/platform/files', () => ({
  writeDocument: async ({ name }: File) => void files.documents.push(name),
  saveToDownloads: async ({ name }: File) => void files.downloads.push(name),
}));

beforeEach(() => {
  files.documents.length = 0;
  files.downloads.length = 0;
  LogPoolManager.getInstance().clear();
});

it('writes the summary and every exchange, without secrets and personal numbers', async () => {
  const client = new HttpClient({
    interceptors: [new HttpLogInterceptor()],
    transport: new FakeWire('204 ').transport,
  });
  await client.send({
    method: 'POST',
    path: 'https://api.example/cards?cvv=1&a=b',
    body: {
      cardNumber: '1',
      'cf-turnstile-response': 'a',
      myVerificationCode: 'a',
      taxNumber: '1',
      beneficiaryAccount: '1',
      documents: [{ number: 'AN1', issuedBy: '1' }],
      order: { number: 1 },
    },
  });
  const file = await NetworkLogsExporter.export(null, { appVersion: '1.0.0' });
  expect(file.name).toMatch(/^network_logs_\d{13}\.txt$/);
  expect(files).toEqual({ documents: [file.name], downloads: [file.name] });
  const [summary, exchange, end] = (await file.text()).split('\n\n');
  expect([summary, end]).toEqual(['{\n  "appVersion": "1.0.0"\n}', '']);
  expect(JSON.parse(exchange as string)).toMatchObject({
    request: {
      url: 'https://api.example/cards?cvv=***&a=b',
      requestTime: expect.stringMatching(/^\d{4}-/),
      contentType: 'application/json',
      data: {
        cardNumber: '***',
        'cf-turnstile-response': '***',
        myVerificationCode: '***',
        taxNumber: '***',
        beneficiaryAccount: '***',
        documents: [{ number: '***', issuedBy: '1' }],
        order: { number: 1 },
      },
    },
    response: { statusCode: 204 },
  });
});

it.each([
  ['a text', new TextEncoder().encode('Grüße'), 'Grüße'],
  ['a zero byte', new Uint8Array([65, 0]), ''],
  ['malformed UTF-8', new Uint8Array([0xc3, 0x28]), ''],
])('takes an attachment with %s along, and saves no download', async (_case, bytes, content) => {
  const file = await NetworkLogsExporter.export(new File([bytes], 'note.txt'), {});
  expect(await file.text()).toBe(`{}\n\nattachment: note.txt\n${content}\n\n`);
  expect(files).toEqual({ documents: [file.name], downloads: [] });
});
