import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { ConnectionModel } from '~/core/src/common/data/models/connection/connection_model';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { notices } from '~/core/src/common/presentation/overlays/notices';
import { Biometrics, type BiometricType } from '~/platform/biometrics';
import { DateTime } from '~/platform/date_time';
import { type HttpAnswer, HttpFailure, type HttpRequest } from '~/platform/http/client';
import { locator } from '~/platform/locator';
import type { SecureStore } from '~/platform/secure_store';
import { refusal } from '~/platform/testing/wire';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { isLater } from '~/trading_app/modules/authorization/domain/use_cases/find_update_use_case';
import { PinCodeBloc, type PinKey } from './pin_code_bloc';
import type { PinCodeType } from './pin_code_state';

const client = vi.hoisted(() => ({ reloadClient: vi.fn() }));
vi.mock('~/trading_app/modules/authorization/presentation/reload_client', () => client);

const phone = await vi.hoisted(async () => ({
  lifecycleChanges: new (await import('rxjs')).Subject(),
  loadAtNextChance: vi.fn(),
}));
vi.mock('~/platform/lifecycle', () => phone);

await CoreL10n.load('en');
const {
  incorrectPinCode,
  createPinCodeAgain,
  pinAttemptsExceeded,
  somethingWentWrong,
  errorTryLogout,
  unknownError,
  phoneDateWrong,
} = CoreL10n.current;

const PIN = 'pin_code_key_1';
const ATTEMPTS = 'pin_wrong_attempts';
const LOCK = 'pin_lock_until_ms';
const MINUTE = 60 * 1000;

let stored: Record<string, string>;
let readingTakes: number;
let connections: () => Promise<readonly ConnectionModel[]>;
let biometrics: { types: readonly BiometricType[]; isAccepted: boolean; isUsed: boolean; isPassed: boolean };
let versions: { prodCurrentVersion: string; prodMinimalVersion: string };

const store = {
  async read(key: string) {
    await new Promise((resolve) => setTimeout(resolve, readingTakes));
    return stored[key] ?? null;
  },
  async write(key: string, value: string | null) {
    if (value === null) delete stored[key];
    else stored[key] = value;
  },
  async deleteAll() {
    stored = {};
  },
} as SecureStore;

/** Opens the step and follows what the client is told. */
function open(pinCodeType: PinCodeType) {
  const bloc = new PinCodeBloc(pinCodeType);
  const told: string[] = [];
  bloc.stream.subscribe(({ status }) => {
    if (status.kind === 'error') told.push(status.message);
    else if (status.kind !== 'initial' && status.kind !== 'loading') told.push(status.kind);
  });
  notices.next([]);
  notices.subscribe((shown) => shown.length > 0 && told.push(String(shown.at(-1)?.message)));
  return { bloc, told };
}

function press(bloc: PinCodeBloc, digits: string): void {
  for (const digit of digits) bloc.onPinPressed(digit as PinKey);
}

const settle = () => vi.advanceTimersByTimeAsync(1000);

async function enter(bloc: PinCodeBloc, ...entries: readonly string[]): Promise<void> {
  for (const entry of entries) {
    press(bloc, entry);
    await settle();
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  stored = { [PIN]: '1234' };
  readingTakes = 0;
  connections = async () => [];
  biometrics = { types: [], isAccepted: true, isUsed: false, isPassed: false };
  versions = { prodCurrentVersion: '', prodMinimalVersion: '' };
  locator.singleton(SecureStorage, new SecureStorage(store));
  locator.standIn(CoreAppStorage, {
    getTraderEnv: async () => 'prod',
    getUseBiometrics: async () => biometrics.isUsed,
    async setUseBiometrics(isUsed: boolean) {
      biometrics.isUsed = isUsed;
    },
  });
  locator.standIn(MainApiService, { getConnections: () => connections() });
  locator.standIn(AppRemoteConfig, versions);
  locator.singleton(Biometrics, {
    enrolled: async () => (biometrics.isAccepted ? biometrics.types : []),
    async accept() {
      biometrics.isAccepted = true;
      return biometrics.types;
    },
    authenticate: async () => biometrics.isPassed,
  });
});

afterEach(() => {
  vi.useRealTimers();
  locator.reset();
});

describe('choosing a PIN', () => {
  it('stores what was typed twice, and lifts an earlier lock', async () => {
    stored = { [LOCK]: String(Date.now() + MINUTE), [ATTEMPTS]: '5' };
    const { bloc, told } = open('create');
    await enter(bloc, '1234');
    expect([bloc.state.pinCodeType, bloc.state.tempPin]).toEqual(['repeat', '']);
    await enter(bloc, '1234');
    expect(stored).toEqual({ [PIN]: '1234' });
    expect(told).toEqual(['success']);
    expect(String(bloc.state)).not.toContain('1234');
  });

  it('stores no PIN of a client who was signed out over the last digit', async () => {
    const { bloc } = open('create');
    await enter(bloc, '1234');
    press(bloc, '1234');
    stored = {};
    SessionEnd.raise();
    await settle();
    expect(stored).toEqual({});
  });

  it('starts over after the fifth mismatch, and when the client goes back', async () => {
    const { bloc, told } = open('create');
    await enter(bloc, '5678', ...Array(5).fill('4321'));
    expect(told).toEqual([...Array(4).fill(incorrectPinCode), createPinCodeAgain]);
    expect([bloc.state.pinCodeType, bloc.state.pin]).toEqual(['create', '']);
    await enter(bloc, '5678', '1');
    bloc.onPinPressed('backspace');
    expect(bloc.state.pinCodeType).toBe('repeat');
    bloc.onPinPressed('backspace');
    expect([bloc.state.pinCodeType, bloc.state.pin]).toEqual(['create', '']);
  });
});

describe('unlocking', () => {
  const locked = { [LOCK]: '15 minutes' };
  const later = String(Date.now() + 60 * MINUTE);

  it.each([
    ['the right PIN', { [ATTEMPTS]: '4', [LOCK]: '1' }, ['1234'], ['success'], { [PIN]: '1234' }],
    ['a wrong PIN', {}, ['4321'], [incorrectPinCode], { [PIN]: '1234', [ATTEMPTS]: '1' }],
    [
      'the fifth wrong PIN',
      { [ATTEMPTS]: '3' },
      ['4321', '4321'],
      [incorrectPinCode, 'logout', pinAttemptsExceeded],
      locked,
    ],
    ['a start after five', { [ATTEMPTS]: '5' }, [], ['logout', pinAttemptsExceeded], locked],
    ['a start while locked', { [LOCK]: later }, ['1234'], ['logout', pinAttemptsExceeded], locked],
    ['a start without a PIN', { [PIN]: '' }, [], [somethingWentWrong], { [PIN]: '' }],
  ])('answers %s', async (_case, before, entries, answers, after) => {
    Object.assign(stored, before);
    const { bloc, told } = open('enter');
    if (entries.length === 0) await settle();
    await enter(bloc, ...entries);
    expect(told).toEqual(answers);
    if (stored[LOCK]) stored[LOCK] = `${Math.round((Number(stored[LOCK]) - Date.now()) / MINUTE)} minutes`;
    expect(stored).toEqual(after);
  });

  it('ignores further digits that are typed quickly after a refused PIN', async () => {
    const { bloc, told } = open('enter');
    await settle();
    for (const digit of '912341') {
      press(bloc, digit);
      await vi.advanceTimersByTimeAsync(300);
    }
    expect([bloc.state.tempPin, told]).toEqual(['', [incorrectPinCode]]);
    await settle();
    await enter(bloc, '1234');
    expect(told).toEqual([incorrectPinCode, 'success']);
  });

  it('compares no PIN while the attempt cannot be stored, and signs out where nothing can be read', async () => {
    const { bloc, told } = open('enter');
    await settle();
    const full = vi.spyOn(store, 'write').mockRejectedValue(new Error('QuotaExceededError'));
    await enter(bloc, '4321', '1234');
    full.mockRestore();
    await enter(bloc, '4321');
    expect(told).toEqual([unknownError, unknownError, incorrectPinCode]);
    expect(stored[ATTEMPTS]).toBe('1');
    vi.spyOn(store, 'read').mockRejectedValueOnce(new Error('KeyStoreException'));
    const next = open('enter');
    await settle();
    expect(next.told).toEqual(['logout']);
  });

  it('loses no digit typed before the PIN is read, and takes none while it answers', async () => {
    readingTakes = 200;
    const { bloc, told } = open('enter');
    press(bloc, '123499');
    expect([bloc.state.tempPin, told]).toEqual(['1234', []]);
    await settle();
    expect(told).toEqual(['success']);
  });

  const request = { path: '/' } as HttpRequest;
  const brisol = (expiresIn: number) =>
    new ConnectionModel({ connectorId: 2, login: 'r', password: 'a', expiryDate: DateTime.now().plus(expiresIn) });

  it.each([
    ['a usable connection', async () => [brisol(1000)], ['success'], 'initial'],
    ['another broker', async () => [new ConnectionModel({ connectorId: 7 })], ['requiredBrisolLogin'], 'initial'],
    ['an expired connection', async () => [brisol(-1000)], ['requiredBrisolLogin'], 'initial'],
    ['the one that has replaced it', async () => [brisol(-1000), brisol(1000)], ['success'], 'initial'],
    ['no network', () => Promise.reject(new HttpFailure('connectionError', '', request)), [], 'noInternet'],
    ['a broken server', () => Promise.reject(refusal({ status: 500 }, 500)), [], 'technical'],
  ])('checks the connection after the right PIN: %s', async (_case, answer, answers, shown) => {
    connections = answer;
    const { bloc, told } = open('enter');
    await enter(bloc, '1234');
    expect([told, bloc.state.builder.kind]).toEqual([answers, shown]);
    if (told.length > 0) return;
    press(bloc, '1');
    expect(bloc.state.tempPin).toBe('1');
  });

  it.each([40, -1])('lets a client in whose phone is off by %s days, and says so', async (days) => {
    const hearTime = (date: Date) =>
      serverClock.onAnswer({ headers: { date: date.toUTCString() } } as Partial<HttpAnswer> as HttpAnswer);
    const now = new Date();
    const ahead = days * 24 * 60 * MINUTE;
    vi.setSystemTime(now.getTime() + ahead);
    connections = async () => {
      hearTime(now);
      return [brisol(MINUTE - ahead)];
    };
    const { bloc, told } = open('enter');
    await enter(bloc, '1234');
    expect(told).toEqual([phoneDateWrong, 'success']);
    hearTime(new Date());
  });

  it('tells a client to log out after a 401, unless that has signed them out already', async () => {
    for (const [signOut, answers] of [[() => {}, [errorTryLogout]] as const, [SessionEnd.raise, []] as const]) {
      const { bloc, told } = open('enter');
      connections = async () => {
        signOut();
        throw refusal({ status: 401 }, 401);
      };
      await enter(bloc, '1234');
      expect(told).toEqual(answers);
    }
  });

  it.each(['enter', 'create'] as const)('asks for the PIN again after hours without a network (%s)', async (step) => {
    const { bloc, told } = open(step);
    const sleep = () => {
      phone.lifecycleChanges.next('paused');
      vi.setSystemTime(Date.now() + 60 * MINUTE);
      phone.lifecycleChanges.next('resumed');
      // The page tries again when the phone is back.
      bloc.checkConnection();
      return settle();
    };
    const offline = new HttpFailure('connectionError', '', request);
    connections = () => Promise.reject(offline);
    await enter(bloc, '1234', ...(step === 'create' ? ['1234'] : []));
    expect(bloc.state.builder.kind).toBe('noInternet');
    expect(phone.loadAtNextChance).toHaveBeenCalled();
    await sleep();
    expect(bloc.state).toMatchObject({ pinCodeType: 'enter', tempPin: '', builder: { kind: 'initial' } });
    const answers: ((answer: Promise<readonly ConnectionModel[]>) => void)[] = [];
    connections = () => new Promise((resolve) => answers.push(resolve));
    await enter(bloc, '1234');
    await sleep();
    answers[0]?.(Promise.resolve([]));
    await settle();
    expect([told, bloc.state.status.kind]).toEqual([[], 'initial']);
    await enter(bloc, '1234');
    await sleep();
    await enter(bloc, '4321', '1234');
    answers[1]?.(Promise.reject(offline));
    await settle();
    expect(bloc.state).toMatchObject({ status: { kind: 'loading' }, builder: { kind: 'initial' } });
    answers[2]?.(Promise.resolve([]));
    await settle();
    expect(told).toEqual([incorrectPinCode, 'success']);
  });

  it('knows the client by finger or face', async () => {
    Object.assign(biometrics, { types: ['fingerprint'], isPassed: true });
    const { bloc, told } = open('enter');
    await settle();
    for (const isPassed of [false, true]) {
      biometrics.isPassed = isPassed;
      expect(told).toEqual([]);
      bloc.onPinPressed('biometrics');
      await settle();
    }
    expect(told).toEqual(['success']);
    const next = open('enter');
    await settle();
    expect(next.told).toEqual(['success']);
  });

  it('asks for the PIN once after another finger was enrolled', async () => {
    biometrics = { types: ['fingerprint'], isAccepted: false, isUsed: true, isPassed: true };
    const { bloc, told } = open('enter');
    await settle();
    expect([bloc.state.hasBiometrics, told]).toEqual([false, []]);
    await enter(bloc, '4321');
    expect(biometrics.isAccepted).toBe(false);
    await enter(bloc, '1234');
    expect(biometrics.isAccepted).toBe(true);
  });

  it('offers an update first', async () => {
    Object.assign(versions, { prodCurrentVersion: '999.0.0', prodMinimalVersion: '0.0.1' });
    const { bloc, told } = open('enter');
    await enter(bloc, '1234');
    expect(bloc.state.builder).toEqual({ kind: 'needUpdate', isRequired: false });
    bloc.checkConnection();
    await settle();
    expect(told).toEqual(['success']);
  });
});

it.each([
  ['2.1.0', '2.0.5', true],
  ['2.0.0', '2.0.5', false],
  ['2.10.0', '2.9.0', true],
  ['1.2', '1.2.3', false],
  ['1.2.3', '1.2', false],
  ['2.x', '1.0', false],
  ['', '1.0.0', false],
])('finds %s later than %s: %s', (offered, installed, is) => {
  expect(isLater(offered, installed)).toBe(is);
});
