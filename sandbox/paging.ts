import { json, type SandboxAnswer, type SandboxRequest } from './backend.ts';

type Row = Readonly<Record<string, unknown>>;

function compare(one: unknown, other: unknown): number {
  if (typeof one === 'number' && typeof other === 'number') return one - other;
  return String(one ?? '').localeCompare(String(other ?? ''));
}

/** The value by which a row is sorted under a key. */
type Measure<Item> = (row: Item, key: keyof Item) => unknown;

/** Sorts as in "value desc,agreementid": by the keys of the rows, whatever their letter case. */
function sorted<Item extends Row>(rows: readonly Item[], order: string, measure: Measure<Item>): readonly Item[] {
  const [first] = rows;
  if (first === undefined) return rows;
  const keys = new Map(Object.keys(first).map((key) => [key.toLowerCase(), key as keyof Item]));
  const steps = order.split(',').flatMap((part) => {
    const [name = '', direction] = part.trim().split(' ');
    const key = keys.get(name.toLowerCase());
    return key === undefined ? [] : [{ key, sign: direction === 'desc' ? -1 : 1 }];
  });
  return [...rows].sort((one, other) => {
    for (const { key, sign } of steps) {
      const difference = compare(measure(one, key), measure(other, key)) * sign;
      if (difference !== 0) return difference;
    }
    return 0;
  });
}

function paginationOf(totalCount: number, currentPage: number, pageSize: number) {
  const totalPages = Math.ceil(totalCount / pageSize);
  return {
    currentPage,
    totalPages,
    pageSize,
    totalCount,
    hasPrevious: currentPage > 1,
    hasNext: currentPage < totalPages,
  };
}

/** Answers as the cabinet does, with a list inside the record of its page. All its lists fit on one page. */
export function onePage(list: readonly Row[]): SandboxAnswer {
  return json({ ...paginationOf(list.length, 1, 1000), list });
}

/** Answers with the rows in the order and on the page that the request asks for. */
export function page<Item extends Row>(
  { url }: SandboxRequest,
  rows: readonly Item[],
  measure: Measure<Item> = (row, key) => row[key],
): SandboxAnswer {
  const query = url.searchParams;
  const inOrder = sorted(rows, query.get('orderby') ?? '', measure);
  if (query.get('pagination') !== 'true') return json(inOrder);
  const pageSize = Math.max(1, Number(query.get('pagesize') ?? 50));
  const currentPage = Math.max(1, Number(query.get('page') ?? 1));
  const pagination = paginationOf(rows.length, currentPage, pageSize);
  return json(inOrder.slice((currentPage - 1) * pageSize, currentPage * pageSize), {
    headers: { pagination: JSON.stringify(pagination) },
  });
}
