// @vitest-environment happy-dom
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CameraAccess } from '~/platform/camera_access';
import { FaceCheck } from '~/platform/face_check';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { settle } from '~/platform/testing/settle';
import exampleSettings from '~/settings.example.json';
import { FaceCaptureCubit } from './face_capture_cubit';

const startSession = vi.fn();
const load = vi.fn();
const camera = { state: vi.fn(), request: vi.fn(), openSettings: vi.fn() };

beforeAll(async () => {
  await CoreL10n.load('en');
  readSettings(exampleSettings);
});

beforeEach(() => {
  for (const call of [startSession, load, ...Object.values(camera)]) call.mockReset();
  load.mockResolvedValue({ startSession });
  camera.state.mockResolvedValue('granted');
  camera.request.mockResolvedValue(true);
  locator.standIn(FaceCheck, { load });
  locator.standIn(CameraAccess, camera);
  locator.standIn(CoreAppStorage, { getLocale: async () => 'hy', getTraderEnv: async () => 'dev' });
});

async function open(): Promise<FaceCaptureCubit> {
  const cubit = new FaceCaptureCubit();
  await settle();
  return cubit;
}

it('leads a client who refuses the camera to the settings, and goes on when they come back', async () => {
  camera.state.mockResolvedValue('prompt');
  camera.request.mockResolvedValue(false);
  const cubit = await open();
  expect(load).toHaveBeenCalledWith({ serviceUrl: exampleSettings.faceServiceUrls.dev, language: 'hy' });
  expect(cubit.state).toMatchObject({ isInitializing: false, isCameraBlocked: false, message: '' });
  await cubit.start();
  const message = CoreL10n.current.velkorOpenAccountCameraPermissionSettings;
  expect(cubit.state).toMatchObject({ isCameraBlocked: true, message });
  expect(camera.openSettings).not.toHaveBeenCalled();
  await cubit.start();
  expect(camera.openSettings).toHaveBeenCalledOnce();
  camera.state.mockResolvedValue('granted');
  document.dispatchEvent(new Event('visibilitychange'));
  await settle();
  expect(cubit.state).toMatchObject({ isCameraBlocked: false, message: '' });
  expect(startSession).not.toHaveBeenCalled();
});

it('asks for the camera again where the client has only closed the question before', async () => {
  camera.state.mockResolvedValue('denied');
  startSession.mockResolvedValue({ errorCode: 'cancelled' });
  const cubit = await open();
  expect(cubit.state.isCameraBlocked).toBe(true);
  await cubit.start();
  expect(startSession).toHaveBeenCalledOnce();
  expect(cubit.state.isCameraBlocked).toBe(false);
});

it.each([
  [{ errorCode: 'cancelled' }, 'velkorOpenAccountLivenessCancelled', null],
  [{ errorCode: 'failed' }, 'velkorOpenAccountLivenessFailed', null],
  [{ errorCode: 'unavailable' }, 'velkorOpenAccountCameraNotAvailable', null],
  [{ errorCode: 'cameraNotPermitted' }, 'velkorOpenAccountCameraPermissionSettings', null],
  [{ image: 'i', transactionId: 't', isPassed: false }, 'velkorOpenAccountLivenessFailed', null],
  [{ image: 'i', transactionId: 't', isPassed: true }, null, { image: 'i', transactionId: 't' }],
] as const)('takes a session that ended with %j', async (session, message, face) => {
  startSession.mockResolvedValue(session);
  const cubit = await open();
  void cubit.start();
  await cubit.start();
  await settle();
  expect(cubit.state).toMatchObject({ message: message === null ? '' : CoreL10n.current[message], face });
  expect(startSession).toHaveBeenCalledOnce();
});

it('says that there is no camera check where the kit does not load', async () => {
  load.mockRejectedValue(new Error('no such file'));
  const cubit = await open();
  await cubit.start();
  const message = CoreL10n.current.velkorOpenAccountCameraInitError;
  expect(cubit.state).toMatchObject({ isInitializing: false, message });
});
