// @vitest-environment happy-dom
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { FaceCheck } from '~/platform/face_check';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { settle } from '~/platform/testing/settle';
import exampleSettings from '~/settings.example.json';
import { FaceCaptureCubit } from './face_capture_cubit';

const kit = {
  initialize: vi.fn(),
  startSession: vi.fn(),
  cameraPermission: vi.fn(),
  requestCamera: vi.fn(),
};

beforeAll(async () => {
  await CoreL10n.load('en');
  readSettings(exampleSettings);
});

beforeEach(() => {
  for (const call of Object.values(kit)) call.mockReset();
  kit.initialize.mockResolvedValue({ isReady: true });
  kit.cameraPermission.mockResolvedValue('granted');
  locator.singleton<object>(FaceCheck, kit);
  locator.singleton<object>(CoreAppStorage, { getLocale: async () => 'hy', getTraderEnv: async () => 'dev' });
});

async function open(): Promise<FaceCaptureCubit> {
  const cubit = new FaceCaptureCubit();
  await settle();
  return cubit;
}

it('leads whoever refuses the camera to the settings, and goes on when they come back', async () => {
  kit.cameraPermission.mockResolvedValue('prompt');
  kit.requestCamera.mockResolvedValue('denied');
  const cubit = await open();
  expect(kit.initialize).toHaveBeenCalledWith({ serviceUrl: exampleSettings.faceServiceUrls.dev, language: 'hy' });
  expect(cubit.state).toMatchObject({ isInitializing: false, isCameraBlocked: false, message: '' });
  await cubit.start();
  const message = CoreL10n.current.velkorOpenAccountCameraPermissionSettings;
  expect(cubit.state).toMatchObject({ isCameraBlocked: true, message });
  kit.cameraPermission.mockResolvedValue('granted');
  document.dispatchEvent(new Event('visibilitychange'));
  await settle();
  expect(cubit.state).toMatchObject({ isCameraBlocked: false, message: '' });
  expect(kit.startSession).not.toHaveBeenCalled();
});

it.each([
  [{ errorCode: 'cancelled' }, 'velkorOpenAccountLivenessCancelled', null],
  [{ errorCode: 'failed' }, 'velkorOpenAccountLivenessFailed', null],
  [{ errorCode: 'cameraNotPermitted' }, 'velkorOpenAccountCameraPermissionSettings', null],
  [{ image: 'i', transactionId: 't', isPassed: false }, 'velkorOpenAccountLivenessFailed', null],
  [{ image: 'i', transactionId: 't', isPassed: true }, null, { image: 'i', transactionId: 't' }],
] as const)('takes a session that ended with %j', async (session, message, face) => {
  kit.startSession.mockResolvedValue(session);
  const cubit = await open();
  void cubit.start();
  await cubit.start();
  await settle();
  expect(cubit.state).toMatchObject({ message: message === null ? '' : CoreL10n.current[message], face });
  expect(kit.startSession).toHaveBeenCalledOnce();
});

it('says that there is no camera check where the phone has none', async () => {
  kit.initialize.mockRejectedValue(new Error('not implemented'));
  const cubit = await open();
  await cubit.start();
  const message = CoreL10n.current.velkorOpenAccountCameraInitError;
  expect(cubit.state).toMatchObject({ isInitializing: false, isReady: false, message });
});
