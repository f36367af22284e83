import { expect, it } from 'vitest';
import type { HttpAnswer } from '~/platform/http/client';
import { PaginatedHttpResponseX } from './pagination';

function metaOf(pagination: string | null, itemCount: number, page: number) {
  const headers = pagination === null ? {} : { pagination };
  const answer = { headers, data: Array<null>(itemCount).fill(null) } as unknown as HttpAnswer<readonly null[]>;
  const { items, meta } = PaginatedHttpResponseX.toPaginatedList(answer, page, 50);
  expect(items).toHaveLength(itemCount);
  return [meta.currentPage, meta.totalCount, meta.hasNext];
}

it.each([
  [null, 50, 1, [1, 100, true]],
  [null, 20, 3, [3, 120, false]],
  [null, 0, 2, [2, 50, false]],
  ['', 0, 2, [2, 50, false]],
  ['abc', 0, 2, [2, 50, false]],
  ['[]', 0, 2, [2, 50, false]],
  ['{"CurrentPage":"2","TotalCount":75.9,"HasNext":"True"}', 25, 2, [2, 75, true]],
  ['{"currentPage":null,"CurrentPage":4,"totalCount":"many","hasNext":1}', 50, 4, [4, 0, false]],
])('describes a page by its header %s, or by its %d items', (header, itemCount, page, meta) => {
  expect(metaOf(header, itemCount, page)).toEqual(meta);
});
