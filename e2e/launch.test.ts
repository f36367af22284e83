import { expect, it } from 'vitest';
import { callBackend, newPhone, serveApp } from './app';

serveApp();

it('starts with the logo on black', async () => {
  const { page, errors } = await newPhone();
  await page.getByRole('main').getByAltText('VELKOR.INVEST').waitFor();
  expect(errors).toEqual([]);
});

it('answers for its backends, and makes trouble when asked', async () => {
  const health = () => callBackend('GET', 'https://sandbox.velkor.example/health');
  expect(await health()).toMatchObject({ status: 200, data: { status: 'ok' } });
  await callBackend('POST', 'https://sandbox.velkor.example/trouble', { match: '/health', status: 503 });
  expect((await health()).status).toBe(503);
  expect((await health()).status).toBe(200);
});
