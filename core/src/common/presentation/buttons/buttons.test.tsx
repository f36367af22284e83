// @vitest-environment happy-dom
import { act, type ReactNode } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AppButton } from './app_button';
import { AppCheckboxButton } from './app_checkbox_button';
import { ClipboardButton } from './clipboard_button';

let root: Root;

beforeEach(async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  vi.useFakeTimers();
  await CoreL10n.load('en');
  root = createRoot(document.body.appendChild(document.createElement('div')));
});

afterEach(async () => {
  await act(async () => root.unmount());
  vi.useRealTimers();
});

const show = (content: ReactNode) => act(async () => root.render(content));
const tap = (selector: string) => act(async () => document.querySelector<HTMLElement>(selector)?.click());

it('takes no second tap while the first is at work', async () => {
  const pay = vi.fn();
  await show(<AppButton text="Pay" onPressed={pay} />);
  await tap('button');
  await show(<AppButton text="Pay" onPressed={pay} isLoading />);
  await tap('button');
  expect(pay).toHaveBeenCalledOnce();
});

it('copies once until it is ready again', async () => {
  const copy = vi.fn();
  await show(<ClipboardButton onCopy={copy} />);
  await tap('button');
  await act(() => vi.advanceTimersByTimeAsync(2900));
  await tap('button');
  expect(copy).toHaveBeenCalledOnce();
  await act(() => vi.advanceTimersByTimeAsync(200));
  await tap('button');
  expect(copy).toHaveBeenCalledTimes(2);
});

it('asks its owner to turn the check mark over', async () => {
  const change = vi.fn();
  await show(<AppCheckboxButton value={false} onChanged={change} label="I agree" />);
  await tap('label');
  expect(change.mock.calls).toEqual([[true]]);
});
