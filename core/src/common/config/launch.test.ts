import { beforeAll, describe, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { type FailureKind, HttpClient, HttpFailure, type HttpRequest } from '~/platform/http/client';
import { FakeWire, refusal } from '~/platform/testing/wire';
import { launch, orSayWhy, ShownError } from './launch';

beforeAll(() => CoreL10n.load('en'));

const request = { path: '/' } as HttpRequest;

function transport(kind: FailureKind): HttpFailure {
  return new HttpFailure(kind, kind, request);
}

async function textOf(failure: unknown): Promise<unknown> {
  let shown: unknown;
  await launch(Promise.reject(failure), { errorData: (text) => (shown = text) });
  return shown;
}

describe('launch', () => {
  it('reports loading around the result', async () => {
    const steps: unknown[] = [];
    await launch(Promise.resolve('done'), {
      loading: (is) => steps.push(is),
      resultData: (result) => steps.push(result),
    });
    expect(steps).toEqual([true, false, 'done', false]);
  });

  it.each([
    [{ message: ' ', error: 'No funds' }, 'No funds'],
    [{ errors: { amount: ['Too small', 'Odd'] } }, 'Too small'],
    [{ errors: [] }, 'The server returned an error. Please try again later.'],
    [{ Title: 'Closed', Detail: 'The market is closed' }, 'The market is closed'],
    [{ title: 'Closed' }, 'The server returned an error. Please try again later.'],
    ['{"Detail":"Unwrapped"}', 'Unwrapped'],
    ['<html><h1>502 Bad Gateway</h1></html>', 'The server returned an error. Please try again later.'],
    ['error code: 1015', 'The server returned an error. Please try again later.'],
    [null, 'The server returned an error. Please try again later.'],
  ])('shows what the server says in %o', async (body, text) => {
    expect(await textOf(refusal(body))).toBe(text);
  });

  it('shows no words of a gateway', async () => {
    expect(await textOf(refusal('no healthy upstream', 503))).toBe(CoreL10n.current.badResponse);
  });

  it('shows the error of the field that the server names first', async () => {
    const { transport } = new FakeWire('400 {"errors":{"price":["Too low"],"1":["Odd"]}}');
    const failure = await new HttpClient({ baseUrl: 'https://a.example', transport })
      .send({ path: '/' })
      .catch((e) => e);
    expect(await textOf(failure)).toBe('Too low');
  });

  it('turns every other failure into a sentence for the user', async () => {
    expect(await textOf(transport('connectionError'))).toBe(CoreL10n.current.connectionError);
    expect(await textOf(new TypeError("reading 'id' of undefined"))).toBe(CoreL10n.current.unknownError);
    expect(await textOf({ code: 'STORAGE_FULL' })).toBe(CoreL10n.current.storageFull);
    expect(await textOf({ code: 'PERMISSION_DENIED' })).toBe(CoreL10n.current.noPermission);
    expect(await textOf(new ShownError('Choose another account'))).toBe('Choose another account');
  });

  it('handles a failure of the result callback', async () => {
    const shown: unknown[] = [];
    const resultData = () => {
      throw new TypeError('broken');
    };
    await launch(Promise.resolve(1), { resultData, errorData: (text) => shown.push(text) });
    expect(shown).toEqual([CoreL10n.current.unknownError]);
  });

  it('tells the status of a refusal', async () => {
    const told: unknown[] = [];
    const callbacks = {
      errorDataWithStatus: (_text: string, http: number | null, status: string | null) => told.push(http, status),
    };
    await launch(Promise.reject(refusal({}, 403)), callbacks);
    await launch(Promise.reject(transport('receiveTimeout')), callbacks);
    expect(told).toEqual([403, null, null, 'timeout']);
  });

  it('tells a missing network from a refusal', async () => {
    async function errorOf(failure: unknown): Promise<unknown> {
      let error: unknown;
      await launch(Promise.reject(failure), { errorDataWithCode: (given) => (error = given) });
      return error;
    }
    const { receiveTimeout, cancelError, tooLarge, unknownError } = CoreL10n.current;
    expect(await errorOf(transport('receiveTimeout'))).toEqual(
      new CustomHttpError({ code: 6, message: receiveTimeout }),
    );
    expect(await errorOf(transport('cancel'))).toEqual(new CustomHttpError({ message: cancelError }));
    expect(await errorOf(transport('tooLarge'))).toEqual(new CustomHttpError({ message: tooLarge }));
    expect(await errorOf(transport('noAddress'))).toEqual(new CustomHttpError({ message: unknownError }));
    expect(await errorOf(refusal({ status: 401, code: '17', message: 'Expired' }))).toEqual(
      new CustomHttpError({ status: 401, code: 17, message: 'Expired', said: 'Expired' }),
    );
    expect(await errorOf(refusal({ code: 2005, message: ' ' }))).toMatchObject({ code: 2005, said: '' });
  });
});

it.each([
  ['{"message":"No report"}', 'No report'],
  ['{"message":" "}', 'An unknown error occurred. Please try again later.'],
  ['', 'An unknown error occurred. Please try again later.'],
  ['<html>', 'An unknown error occurred. Please try again later.'],
])('says why a download was refused with the bytes of %j', async (body, text) => {
  const refused = Promise.reject(refusal(new TextEncoder().encode(body)));
  await expect(orSayWhy(refused)).rejects.toEqual(new ShownError(text));
});
