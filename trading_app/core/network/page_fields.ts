import { boolean, integer } from '~/platform/fields';

/** What the cabinet says of a page of a list, beside the list itself. */
export const pageFields = {
  currentPage: integer('currentPage').required(),
  totalPages: integer('totalPages').required(),
  pageSize: integer('pageSize').required(),
  totalCount: integer('totalCount').required(),
  hasPrevious: boolean('hasPrevious').required(),
  hasNext: boolean('hasNext').required(),
};
