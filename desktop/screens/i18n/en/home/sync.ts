/*
 * English texts for syncing offline orders and checking orders with Trendyol; queriedWithFailures
 * needs both {{count}} and {{failed}}.
 */
import type { sync as turkish } from '../../tr/home/sync';

export const sync: typeof turkish = {
  title: 'Sync',
  hint: 'Sync state of orders taken offline',
  clear: 'All orders are synced',
  queried: '{{count}} orders checked with Trendyol',
  queriedWithFailures: '{{count}} orders checked, {{failed}} could not be read',
  queryFailed: 'Could not query Trendyol — check the connection',
};
