import { readObject } from '~/platform/fields';
import type { HttpAnswer } from '~/platform/http/client';
import type { JsonObject } from '~/platform/json';
import { NetworkParser } from './network_parser';

interface PaginationMeta {
  /** Counted from 1. */
  readonly currentPage: number;
  readonly totalCount: number;
  readonly hasNext: boolean;
}

export interface PaginatedList<T> {
  readonly items: readonly T[];
  readonly meta: PaginationMeta;
}

/** The backends write "currentPage" or "CurrentPage". */
function find(json: JsonObject, key: string): unknown {
  return json[key] ?? json[key.charAt(0).toUpperCase() + key.slice(1)];
}

function count(json: JsonObject, key: string): number {
  return NetworkParser.parseInt(find(json, key)) ?? 0;
}

function isTrue(value: unknown): boolean {
  return value === true || (typeof value === 'string' && value.toLowerCase() === 'true');
}

const PaginationMeta = {
  fromJson(json: JsonObject): PaginationMeta {
    return {
      currentPage: count(json, 'currentPage'),
      totalCount: count(json, 'totalCount'),
      hasNext: isTrue(find(json, 'hasNext')),
    };
  },

  /** Null where the header is missing or makes no sense. */
  fromHeaders({ pagination }: HttpAnswer['headers']): PaginationMeta | null {
    if (pagination === undefined) return null;
    try {
      return PaginationMeta.fromJson(readObject(JSON.parse(pagination)));
    } catch {
      return null;
    }
  },

  /** For answers without the header: counts a full page as followed by another full one. */
  infer(itemCount: number, page: number, pageSize: number): PaginationMeta {
    const hasNext = itemCount >= pageSize;
    return { currentPage: page, totalCount: (hasNext ? page : page - 1) * pageSize + itemCount, hasNext };
  },
};

export const PaginatedHttpResponseX = {
  /** `page` and `pageSize` are those that were asked for. */
  toPaginatedList<T>({ data, headers }: HttpAnswer<readonly T[]>, page: number, pageSize: number): PaginatedList<T> {
    return {
      items: data,
      meta: PaginationMeta.fromHeaders(headers) ?? PaginationMeta.infer(data.length, page, pageSize),
    };
  },
};
