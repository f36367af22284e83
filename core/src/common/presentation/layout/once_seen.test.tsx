// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it } from 'vitest';
import { draw } from '~/platform/testing/page';
import { OnceSeen } from './once_seen';

it('draws a row that is out of sight when the user comes near it, and keeps it', async () => {
  await draw(
    <>
      <OnceSeen index={0}>first</OnceSeen>
      <OnceSeen index={50}>second</OnceSeen>
    </>,
  );
  const rows = [...document.querySelectorAll('div div')];
  const comeNear = async (skipped: boolean) => {
    const change = () => Object.assign(new Event('contentvisibilityautostatechange'), { skipped });
    await act(async () => {
      for (const row of rows) row.dispatchEvent(change());
    });
    return document.body.textContent;
  };
  expect(document.body.textContent).toBe('first');
  expect([await comeNear(false), await comeNear(true)]).toEqual(['firstsecond', 'firstsecond']);
});
