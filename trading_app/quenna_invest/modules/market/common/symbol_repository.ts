import { Observable } from 'rxjs';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import type { RecordKind, Written } from '~/platform/fields';
import type { JsonObject } from '~/platform/json';
import { Turns } from '~/platform/turns';

interface Kept<R> {
  readonly kind: RecordKind<R>;
  readonly read: () => Promise<JsonObject>;
  readonly write: (entries: JsonObject) => Promise<void>;
}

/** Instruments and their quotes: first the cached record, and then the one that is loaded anew. */
export class SymbolRepository {
  private readonly symbols: Kept<SymbolModel>;
  private readonly snapshots: Kept<SymbolSnapshotModel>;
  /** Each write replaces the whole cache: in a race, one of two new entries would be lost. */
  private readonly writing = new Turns();

  constructor(
    private readonly api: MainApiService,
    storage: CoreAppStorage,
  ) {
    this.symbols = {
      kind: SymbolModel,
      read: () => storage.getVelkorCacheSymbols(),
      write: (entries) => storage.setVelkorCacheSymbols(entries),
    };
    this.snapshots = {
      kind: SymbolSnapshotModel,
      read: () => storage.getVelkorCacheSymbolSnapshots(),
      write: (entries) => storage.setVelkorCacheSymbolSnapshots(entries),
    };
  }

  getSymbol(code: string): Observable<SymbolModel> {
    return this.keptThenFresh(code, this.symbols, () => this.api.getSymbol(code));
  }

  getSymbolSnapshot(code: string): Observable<SymbolSnapshotModel> {
    return this.keptThenFresh(code, this.snapshots, () => this.api.getSnapshot(code));
  }

  private keptThenFresh<R extends Written>(code: string, kept: Kept<R>, fetch: () => Promise<R>): Observable<R> {
    return new Observable((subscriber) => {
      const run = async () => {
        const known = await find(code, kept);
        if (known !== null) subscriber.next(known);
        if (subscriber.closed) return;
        const fresh = await fetch();
        await this.keep(code, kept, fresh);
        subscriber.next(fresh);
        subscriber.complete();
      };
      run().catch((error) => subscriber.error(error));
    });
  }

  /** Caches a record, unless the client has signed out since. A failure is ignored: the record is shown anyway. */
  private keep<R extends Written>(code: string, { read, write }: Kept<R>, fresh: R): Promise<void> {
    const lasts = SessionEnd.watch();
    const add = async () => {
      const entries = await read().catch(() => ({}));
      if (lasts()) await write({ ...entries, [code]: fresh.toJson() });
    };
    return this.writing.take(add).catch(() => {});
  }
}

/** An unreadable record counts as missing. */
async function find<R>(code: string, { kind, read }: Kept<R>): Promise<R | null> {
  try {
    const entry = (await read())[code];
    return entry === undefined ? null : (kind.fromJson(entry) as R);
  } catch {
    return null;
  }
}
