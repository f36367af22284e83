import { act, createElement, type ReactNode } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { afterEach } from 'vitest';
import { route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { settle } from './settle';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

let root: Root | null = null;

/** Draws on the page what the test looks at, in place of what it has drawn before. It goes when the test ends. */
export async function draw(content: ReactNode): Promise<void> {
  root ??= createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () => root?.render(content));
}

/** Draws a page of the app, which has a router and sheets over it. */
export async function drawPage(content: ReactNode): Promise<void> {
  const Page = route('PageRoute', async () => () => content);
  await Page.page.load();
  const router = new StackRouter([{ page: Page.page }]);
  await router.replaceAll([Page()]);
  await draw(createElement(RouterView, { router }));
  await act(settle);
}

afterEach(async () => {
  await act(async () => root?.unmount());
  root = null;
  document.body.replaceChildren();
});

/** The buttons within reach: those of pages and sheets out of sight are inert. */
export function buttons(): HTMLButtonElement[] {
  return [...document.querySelectorAll('button')].filter((button) => button.closest('[inert]') === null);
}

export function button(name: string): HTMLButtonElement {
  const found = buttons().find((one) => (one.getAttribute('aria-label') ?? one.textContent) === name);
  if (found === undefined) throw new Error(`There is no button "${name}"`);
  return found;
}

export function tap(name: string): Promise<void> {
  return act(async () => button(name).click());
}

/** Changes what a field holds, like a keyboard that does not announce it with `beforeinput`. */
export function changeUnannounced(field: HTMLInputElement, text: string): void {
  // React overrides the setter of the element itself.
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, text);
  field.setSelectionRange(text.length, text.length);
  field.dispatchEvent(new InputEvent('input', { bubbles: true }));
}

/** Pastes a text in place of all that the page's field holds. */
export async function typeText(text: string): Promise<void> {
  const field = document.querySelector('input:not([type=checkbox], [type=range], [type=button])') as HTMLInputElement;
  await act(async () => {
    field.select();
    field.dispatchEvent(new InputEvent('beforeinput', { bubbles: true }));
    changeUnannounced(field, text);
  });
}
