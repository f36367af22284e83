import { afterEach, expect, it, vi } from 'vitest';
import exampleSettings from '~/settings.example.json';
import { reports } from './reports';
import { readSettings } from './settings';

afterEach(() => vi.unstubAllGlobals());

it('reports where reports are collected, and never fails itself', async () => {
  const fetch = vi.fn(async (_url: string, _request: RequestInit) => Promise.reject(new Error('offline')));
  vi.stubGlobal('fetch', fetch);
  await reports.recordError(new Error('before there are settings'));
  readSettings(exampleSettings);
  await reports.recordError(new Error('nobody collects this'));
  expect(fetch).not.toHaveBeenCalled();
  readSettings({ ...exampleSettings, crashReportsUrl: 'https://reports.velkor.example/crashes' });
  await reports.recordError(new Error('collected'));
  expect(fetch).toHaveBeenCalledOnce();
});
