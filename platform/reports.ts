import { developerLog } from './developer_log';
import { packageInfo } from './device';
import { HttpClient } from './http/client';
import { encodeJson } from './json';
import { settings } from './settings';

const TIMEOUT = 30_000;

let userId: string | null = null;

async function send(to: 'crashReportsUrl' | 'analyticsUrl', report: object): Promise<void> {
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

/** Reports how the app is used and what fails, where the settings have an address for that. Never fails itself. */
export const reports = {
  /** Is sent with every later report. */
  setUserId(id: string | null): void {
    userId = id;
  },

  logScreenView(screen: string): Promise<void> {
    return send('analyticsUrl', { event: 'screen_view', userId, screen });
  },

  /** For an error that nobody handled. The app goes on. */
  recordError(error: unknown): Promise<void> {
    const stack = error instanceof Error ? error.stack : null;
    return send('crashReportsUrl', { userId, error: String(error), stack });
  },
};
