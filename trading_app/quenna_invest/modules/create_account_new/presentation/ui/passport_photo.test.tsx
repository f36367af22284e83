// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CameraAccess } from '~/platform/camera_access';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { draw, tap } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { LoadingOverlay } from '~/trading_app/core/widgets/loading_overlay';
import { usePassportPhoto } from './passport_photo';

const { explain } = vi.hoisted(() => ({ explain: vi.fn(async () => true) }));
vi.mock('~/core/src/common/presentation/sheets/choices_sheet', () => ({ showChoices: async () => 'camera' }));
vi.mock('~/core/src/common/presentation/sheets/info_sheet', () => ({ showInfoSheet: explain }));
vi.mock('~/platform/files', () => ({ deletePhotos: async () => {} }));

function Page() {
  const [photo, pick] = usePassportPhoto();
  return (
    <button type="button" onClick={pick}>
      {photo?.name ?? 'Pick'}
    </button>
  );
}

/** Closes the phone's camera, with a photo or without. */
async function answer(photo: File | null): Promise<void> {
  const input = document.querySelector('input[type=file]') as HTMLInputElement;
  if (photo !== null) Object.defineProperty(input, 'files', { value: [photo] });
  await act(async () => input.dispatchEvent(new Event(photo === null ? 'cancel' : 'change')));
  await act(settle);
}

beforeAll(() => CoreL10n.load('en'));

it.each([
  ['leads a client who refuses the camera to the settings', 'denied', 1],
  ['leaves a client who only closes the camera where they are', 'granted', 0],
])('%s', async (_case, state, times) => {
  const openSettings = vi.fn();
  locator.standIn(CameraAccess, { state: async () => state, openSettings });
  explain.mockClear();
  await draw(<Page />);
  await tap('Pick');
  await answer(null);
  expect([explain.mock.calls.length, openSettings.mock.calls.length]).toEqual([times, times]);
});

it('covers the page while a photo is read, since it would replace one that was picked meanwhile', async () => {
  const reading = new HeldOperation<[File], object>();
  vi.stubGlobal('createImageBitmap', reading.execute);
  await draw(
    <>
      <Page />
      <LoadingOverlay />
    </>,
  );
  const isCovered = () => document.querySelector('[aria-busy]') !== null;
  await tap('Pick');
  const seen = [isCovered()];
  await answer(new File(['x'], 'passport.png'));
  seen.push(isCovered());
  await act(() => reading.end(0, { width: 4, height: 3, close() {} }));
  expect([...seen, isCovered(), document.querySelector('button')?.textContent]).toEqual([
    false,
    true,
    false,
    'passport.jpg',
  ]);
});
