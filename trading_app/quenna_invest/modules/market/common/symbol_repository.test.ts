import { lastValueFrom, type Observable, toArray } from 'rxjs';
import { beforeEach, expect, it } from 'vitest';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { settle } from '~/platform/testing/settle';
import { SymbolRepository } from './symbol_repository';

let stored: Readonly<Record<string, unknown>> | Error;
let isOffline: boolean;
let isFull: boolean;
let fetched: string[];
let repository: SymbolRepository;

/** What a stream says, and whether it ends in an error. */
async function heard(stream: Observable<SymbolModel>): Promise<string[]> {
  const said: string[] = [];
  await new Promise<void>((resolve) =>
    stream.subscribe({
      next: ({ isin }) => said.push(`${isin}`),
      complete: resolve,
      error: () => resolve(void said.push('error')),
    }),
  );
  return said;
}

beforeEach(() => {
  stored = {};
  isOffline = false;
  isFull = false;
  fetched = [];
  const api = {
    async getSymbol(id: string) {
      fetched.push(id);
      if (isOffline) throw new Error('offline');
      return new SymbolModel({ id, isin: `${id} ${fetched.length}` });
    },
  };
  const storage = {
    async getVelkorCacheSymbols() {
      await settle();
      if (stored instanceof Error) throw stored;
      return stored;
    },
    async setVelkorCacheSymbols(symbols: Readonly<Record<string, unknown>>) {
      await settle();
      if (isFull) throw new Error('no room');
      stored = symbols;
    },
  };
  repository = new SymbolRepository(api as unknown as MainApiService, storage as unknown as CoreAppStorage);
});

it('emits the cached record at once, and then the one that it has loaded', async () => {
  expect(await heard(repository.getSymbol('A'))).toEqual(['A 1']);
  expect(await heard(repository.getSymbol('A'))).toEqual(['A 1', 'A 2']);
  isOffline = true;
  expect(await heard(repository.getSymbol('A'))).toEqual(['A 2', 'error']);
});

it('caches all records that are loaded at the same time', async () => {
  await Promise.all(['A', 'B', 'C'].map((code) => lastValueFrom(repository.getSymbol(code).pipe(toArray()))));
  expect(Object.keys(stored)).toEqual(['A', 'B', 'C']);
});

it('loads what it cannot read from the cache, and works without storing it', async () => {
  stored = { A: { lotSize: 'damaged' }, B: 5 };
  expect(await heard(repository.getSymbol('A'))).toEqual(['A 1']);
  expect(await heard(repository.getSymbol('A'))).toEqual(['A 1', 'A 2']);
  stored = new SyntaxError('damaged');
  expect(await heard(repository.getSymbol('A'))).toEqual(['A 3']);
  isFull = true;
  expect(await heard(repository.getSymbol('D'))).toEqual(['D 4']);
});

it('caches nothing for a client who has signed out', async () => {
  const late = heard(repository.getSymbol('A'));
  while (fetched.length === 0) await settle();
  SessionEnd.raise();
  await late;
  expect(stored).toEqual({});
});

it('loads nothing once nobody is subscribed', async () => {
  stored = { A: new SymbolModel({ id: 'A' }).toJson() };
  const subscription = repository.getSymbol('A').subscribe(() => subscription.unsubscribe());
  await settle();
  await settle();
  expect(fetched).toEqual([]);
});
