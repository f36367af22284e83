// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { draw } from '~/platform/testing/page';
import { MultiLinkedText } from './multi_linked_text';

it('turns labelled and bare addresses into links', async () => {
  const onLinkTap = vi.fn();
  const text = 'See [the rates](https://a.example/rates) and https://b.example/tariff now';
  await draw(<MultiLinkedText text={text} onLinkTap={onLinkTap} />);
  expect(document.body.textContent).toBe('See the rates and https://b.example/tariff now');
  for (const link of document.querySelectorAll('a')) link.click();
  expect(onLinkTap.mock.calls).toEqual([['https://a.example/rates'], ['https://b.example/tariff']]);
});
