import { boolean, integer } from '~/platform/fields';

/** The fields with which the cabinet describes a page of a list. */
export const pageFields = {
  currentPage: integer('currentPage').required(),
  totalPages: integer('totalPages').required(),
  pageSize: integer('pageSize').required(),
  totalCount: integer('totalCount').required(),
  hasPrevious: boolean('hasPrevious').required(),
  hasNext: boolean('hasNext').required(),
};
