// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, it, vi } from 'vitest';
import { MultiLinkedText } from './multi_linked_text';

it('turns labelled and bare addresses into links', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const page = document.body.appendChild(document.createElement('div'));
  const onLinkTap = vi.fn();
  const text = 'See [the rates](https://a.example/rates) and https://b.example/tariff now';
  await act(async () => createRoot(page).render(<MultiLinkedText text={text} onLinkTap={onLinkTap} />));
  expect(page.textContent).toBe('See the rates and https://b.example/tariff now');
  for (const link of page.querySelectorAll('a')) link.click();
  expect(onLinkTap.mock.calls).toEqual([['https://a.example/rates'], ['https://b.example/tariff']]);
});
