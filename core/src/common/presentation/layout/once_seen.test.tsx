// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it } from 'vitest';
import { draw } from '~/platform/testing/page';
import { OnceSeen } from './once_seen';

async function drawRows(second: string, index = 50) {
  await draw(
    <>
      <OnceSeen index={0}>first</OnceSeen>
      <OnceSeen index={index}>{second}</OnceSeen>
    </>,
  );
  return document.body.textContent;
}

it('draws a row that is out of sight when the user comes near it, and then keeps it as it was last seen', async () => {
  expect(await drawRows('second')).toBe('first');
  const rows = [...document.querySelectorAll('div div')];
  const comeNear = async (skipped: boolean) => {
    const change = () => Object.assign(new Event('contentvisibilityautostatechange'), { skipped });
    await act(async () => {
      for (const row of rows) row.dispatchEvent(change());
    });
    return document.body.textContent;
  };
  expect([await comeNear(false), await comeNear(true)]).toEqual(['firstsecond', 'firstsecond']);
  expect([await drawRows('changed'), await comeNear(false)]).toEqual(['firstsecond', 'firstchanged']);
});

it('draws a row that rises to the top of its list before it was seen', async () => {
  expect([await drawRows('second'), await drawRows('second', 1)]).toEqual(['first', 'firstsecond']);
});
