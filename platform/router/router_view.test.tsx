// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, it, vi } from 'vitest';
import { BrokenPage } from './page_boundary';
import { route } from './route';
import { RouterView } from './router_view';
import { StackRouter } from './routers';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it('goes on when a page cannot be drawn, and draws it anew when asked', async () => {
  let price: number | null = null;
  const Home = route('HomeRoute', async () => () => <p>Home</p>);
  const Price = route('PriceRoute', async () => () => <p>{(price as number).toFixed(2)}</p>);
  const router = new StackRouter([{ page: Home.page }, { page: Price.page }]);
  await router.replaceAll([Home(), Price()]);
  const view = document.createElement('div');
  const caught = vi.fn();
  await act(async () =>
    createRoot(view, { onCaughtError: caught }).render(
      <BrokenPage value={({ onRefresh }) => <button type="button" onClick={onRefresh} />}>
        <RouterView router={router} />
      </BrokenPage>,
    ),
  );
  expect([view.textContent, caught.mock.calls.length]).toEqual(['Home', 1]);
  price = 5;
  await act(async () => view.querySelector('button')?.click());
  expect(view.textContent).toBe('Home5.00');
});
