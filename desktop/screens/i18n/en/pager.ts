/*
 * English labels for moving between the pages of a list.
 */
import type { pager as turkish } from '../tr/pager';

export const pager: typeof turkish = {
  first: 'First page',
  previous: 'Previous page',
  next: 'Next page',
  last: 'Last page',
};
