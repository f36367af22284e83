import { boolean, dateTime, integer, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class NewsModel extends record('NewsModel', {
  title: text('title'),
  text: text('text'),
  timeStamp: dateTime('timeStamp'),
}) {}

export class NewsRequest extends record('NewsRequest', {
  orderBy: text('orderby').or('timestamp desc'),
  pageSize: integer('pagesize').or(5),
  pagination: boolean('pagination').or(true),
}) {}
