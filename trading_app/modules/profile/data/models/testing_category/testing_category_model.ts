import { boolean, dateTime, id, integer, list, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A category of tests that admit a client to complex products, or how the client did in it. */
export class TestingCategoryModel extends record('TestingCategoryModel', {
  id: id('id'),
  name: text('name'),
  /** The products that the client may trade after the test. */
  complexProductCategory: integer('complexProductCategory'),
  isKvalOnly: boolean('isKvalOnly'),
  showDetailsStar: boolean('showDetailsStar'),
  date: dateTime('date'),
  success: boolean('success'),
  visible: boolean('visible'),
}) {}

/** How the client did in every category. */
export class TestingCategoriesProfileModel extends record('TestingCategoriesProfileModel', {
  clientId: id('clientId'),
  categories: list('categories', TestingCategoryModel),
}) {}
