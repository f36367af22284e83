import { developerLog } from './developer_log';
import { packageInfo } from './device';
import { HttpClient } from './http/client';
import { encodeJson } from './json';
import { settings } from './settings';

const TIMEOUT = 30_000;

/** Hands a report to those who run the app, where they collect any. A lost one is no failure of the app. */
export async function sendReport(to: 'crashReportsUrl' | 'analyticsUrl', report: object): Promise<void> {
  developerLog(encodeJson(report), { name: to });
  try {
    const { [to]: path } = settings();
    if (path === null) return;
    const { version } = await packageInfo();
    const http = new HttpClient({ connectTimeout: TIMEOUT, receiveTimeout: TIMEOUT });
    await http.send({ method: 'POST', path, body: { version, ...report }, answerAs: 'ignored' });
  } catch (error) {
    developerLog('A report was lost', { name: to, error });
  }
}
