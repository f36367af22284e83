// @vitest-environment happy-dom
import { beforeAll, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CameraAccess } from '~/platform/camera_access';
import { locator } from '~/platform/locator';
import { draw, tap } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { usePassportPhoto } from './passport_photo';

const { explain } = vi.hoisted(() => ({ explain: vi.fn(async () => true) }));
vi.mock('~/core/src/common/presentation/sheets/choices_sheet', () => ({ showChoices: async () => 'camera' }));
vi.mock('~/core/src/common/presentation/sheets/info_sheet', () => ({ showInfoSheet: explain }));
vi.mock('~/platform/pick_image', () => ({ pickImage: async () => null }));

function Page() {
  const [photo, pick] = usePassportPhoto();
  return (
    <button type="button" onClick={pick}>
      {photo?.name ?? 'Pick'}
    </button>
  );
}

beforeAll(() => CoreL10n.load('en'));

it.each([
  ['leads a client who refuses the camera to the settings', 'denied', 1],
  ['leaves a client who only closes the camera where they are', 'granted', 0],
])('%s', async (_case, state, times) => {
  const openSettings = vi.fn();
  locator.singleton<object>(CameraAccess, { state: async () => state, openSettings });
  explain.mockClear();
  await draw(<Page />);
  await tap('Pick');
  await settle();
  expect([explain.mock.calls.length, openSettings.mock.calls.length]).toEqual([times, times]);
});
