// @vitest-environment happy-dom
import { expect, it } from 'vitest';
import { draw, tap } from '~/platform/testing/page';
import { AppTabs } from './app_tabs';

it('selects the tapped tab at once, and none on the way to it', async () => {
  await draw(<AppTabs tabs={['Review', 'Analytics', 'Book', 'Dividends'].map((label) => ({ label, content: '' }))} />);
  await tap('Dividends');
  const selected = document.querySelectorAll('[aria-selected=true]');
  expect([...selected].map(({ textContent }) => textContent)).toEqual(['Dividends']);
});
