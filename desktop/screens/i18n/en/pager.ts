import type { pager as turkish } from '../tr/pager';

export const pager: typeof turkish = {
  first: 'First page',
  last: 'Last page',
  next: 'Next page',
  previous: 'Previous page',
};
