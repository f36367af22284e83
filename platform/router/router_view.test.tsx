// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { BehaviorSubject } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { button, buttons, draw } from '~/platform/testing/page';
import { useLatest } from '../use_latest';
import { showModal } from './modals';
import { BrokenPage } from './page_boundary';
import { route } from './route';
import { RouterView } from './router_view';
import { StackRouter } from './routers';
import { Step } from './step';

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

it('moves the focus into a page that opens, back to the button that opened it, and to nothing that is covered', async () => {
  const Home = route('HomeRoute', async () => () => <button type="button">Pay</button>);
  const Result = route('ResultRoute', async () => () => <h1>Paid</h1>);
  const router = new StackRouter([{ page: Home.page }, { page: Result.page }]);
  await router.replaceAll([Home()]);
  await draw(<RouterView router={router} />);
  const focused = () => document.activeElement?.getAttribute('aria-label') ?? document.activeElement?.textContent;
  button('Pay').focus();
  await act(async () => void router.push(Result()));
  const where = [focused()];
  // As a loader that stays until the page below is there.
  await act(async () => router.covers.next(1));
  await act(() => router.pop());
  expect(buttons()).toEqual([]);
  await act(async () => router.covers.next(0));
  where.push(focused());
  expect(where).toEqual(['Paid', 'Pay']);
  expect(buttons()).toHaveLength(1);
});

it('returns to the sheet that stayed open under the PIN lock', async () => {
  const Home = route('HomeRoute', async () => () => <h1>Home</h1>);
  const Lock = route('LockRoute', async () => () => <h1>Enter PIN</h1>);
  const router = new StackRouter([{ page: Home.page }, { page: Lock.page, staysOnTop: true }]);
  await router.replaceAll([Home()]);
  await draw(<RouterView router={router} />);
  await act(async () => void showModal(() => <h2>Settings</h2>));
  await act(async () => void router.push(Lock()));
  const lock = router.top;
  expect(document.activeElement?.getAttribute('aria-label')).toBe('Enter PIN');
  await act(() => router.pop(undefined, lock));
  expect(document.activeElement?.getAttribute('role')).toBe('dialog');
});

it('announces a heading that comes late, and each step of a page', async () => {
  const states = new BehaviorSubject(['']);
  const Questions = route('QuestionsRoute', async () => () => {
    const [title, question] = useLatest(states, () => states.value);
    return (
      <>
        <h1>{title}</h1>
        {question && (
          <Step name={question}>
            <h2>{question}</h2>
          </Step>
        )}
        <button type="button">Next</button>
      </>
    );
  });
  const router = new StackRouter([{ page: Questions.page }]);
  await router.replaceAll([Questions()]);
  await draw(<RouterView router={router} />);
  const announced: unknown[] = [];
  for (const state of [['Profile'], ['Profile', 'Your age?'], ['Profile', 'Your work?']]) {
    await act(async () => states.next(state));
    announced.push(document.activeElement?.getAttribute('aria-label'));
    if (state.length > 1) button('Next').focus();
  }
  expect(announced).toEqual(['Profile', 'Your age?', 'Your work?']);
});
