// @vitest-environment happy-dom
import { act } from 'react';
import { BehaviorSubject } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { route } from '~/platform/router/route';
import { Outlet, RouterView, useStay } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { button, buttons, draw, tap } from '~/platform/testing/page';
import { useLatest } from '~/platform/use_latest';
import { showCustomBottomSheet } from './custom_bottom_sheet';
import { showCustomDialog } from './custom_dialog';

const Shell = route('ShellRoute', async () => () => <Outlet />);
const Help = route('HelpRoute', async () => () => <h1>help</h1>);
const Questions = route('QuestionsRoute', async () => () => <h1>questions</h1>);
const HelpFrame = route('HelpFrameRoute', async () => () => <Outlet />);
const Lock = route('LockRoute', async () => () => <h1>lock</h1>);
const Code = route('CodeRoute', async () => () => <h1>code</h1>);

const isRunning = new BehaviorSubject(true);

function Running() {
  useStay(useLatest(isRunning, () => isRunning.value));
  return null;
}

let router: StackRouter;

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['performance'] });
  await CoreL10n.load('en');
  const entry = ({ page }: Pick<typeof Code, 'page'>) => ({ page });
  router = new StackRouter([
    {
      ...entry(Shell),
      children: [{ ...entry(HelpFrame), children: [entry(Help), entry(Questions)] }],
      tabs: () => [Help()],
    },
    entry(Code),
    { ...entry(Lock), staysOnTop: true },
  ]);
  await router.replaceAll([Shell()]);
  await draw(<RouterView router={router} />);
});

/** Opens a sheet with one choice in it, and tells how it ends. */
async function openSheet(choice: string): Promise<{ result?: string | undefined; isClosed: boolean }> {
  const sheet: Awaited<ReturnType<typeof openSheet>> = { isClosed: false };
  await act(async () => {
    void showCustomBottomSheet<string>((close) => (
      <button type="button" onClick={() => close(choice)}>
        {choice}
      </button>
    )).then((result) => Object.assign(sheet, { result, isClosed: true }));
  });
  return sheet;
}

/** Waits until nothing moves any more: the back button does nothing before. */
function back(): Promise<void> {
  vi.advanceTimersByTime(300);
  return act(async () => void router.back());
}

it('answers with the choice, and with nothing after a tap beside the sheet', async () => {
  const chosen = await openSheet('usd');
  await tap('usd');
  expect(chosen).toEqual({ result: 'usd', isClosed: true });
  const dismissed = await openSheet('eur');
  await tap('Close');
  expect(dismissed).toEqual({ result: undefined, isClosed: true });
});

it('closes the top sheet when the user goes back, before any page below it', async () => {
  await act(async () => void router.navigate(Shell.with([Questions()])));
  const lower = await openSheet('lower');
  const upper = await openSheet('upper');
  await back();
  expect([lower.isClosed, upper.isClosed]).toEqual([false, true]);
  await back();
  expect(lower.isClosed).toBe(true);
  expect(router.isRouteActive('QuestionsRoute')).toBe(true);
});

it('stays open during an operation, however the user tries to close it', async () => {
  const isClosed = vi.fn();
  await act(async () => void showCustomBottomSheet(() => <Running />).then(isClosed));
  await tap('Close');
  await back();
  expect(isClosed).not.toHaveBeenCalled();
  await act(async () => isRunning.next(false));
  await tap('Close');
  expect(isClosed).toHaveBeenCalledOnce();
});

it('stays under a page that is pushed, and closes with its own', async () => {
  const sheet = await openSheet('below');
  await act(async () => void router.push(Code()));
  await back();
  expect([sheet.isClosed, router.isRouteActive('ShellRoute')]).toEqual([false, true]);
  await act(() => router.replaceAll([Code()]));
  expect(sheet.isClosed).toBe(true);
});

it('waits below the PIN lock, unless the lock itself opens it', async () => {
  await act(async () => void router.push(Lock()));
  await openSheet('balances');
  expect(buttons()).toEqual([]);
  await act(async () => void showCustomDialog(() => <button type="button">Sign out</button>, { isOnTop: true }));
  expect(button('Sign out')).toBeDefined();
});

it('closes when a notification leads to another tab', async () => {
  const sheet = await openSheet('home');
  await act(() => router.navigate(Questions()));
  expect(sheet.isClosed).toBe(true);
});

it('keeps a dialog open until it is answered', async () => {
  const onClosed = vi.fn();
  await act(async () => {
    const content = (close: () => void) => (
      <button type="button" onClick={() => close()}>
        Yes
      </button>
    );
    void showCustomDialog(content, { isDismissible: false }).then(onClosed);
  });
  await back();
  await tap('Close');
  expect(onClosed).not.toHaveBeenCalled();
  await tap('Yes');
  expect(onClosed).toHaveBeenCalled();
});
