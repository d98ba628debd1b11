/*
 * Turns loaded winback rows into what the customer list shows. Rows are narrowed by segment and
 * search, then filtered and sorted, then optionally put into groups, and a status is worked out
 * per row. The functions hold no state: the current time is a parameter, and changes after a
 * contact or an opt-out toggle come back as new arrays.
 */
import { daysSince } from '@core/customers/last-order-age';
import type { Message } from '@core/online-ordering/message';
import { digitsOf } from '@shared/domain/text/digits-of';
import { lowerTr } from '@shared/domain/text/lower-tr';
import {
  type WinbackOverview,
  type WinbackRow,
  winbackSegmentOf,
} from '@shared/records/winback/winback-lists';

export const CRM_SEGMENTS = ['risk', 'lost', 'dormant', 'returned', 'optedOut'] as const;
export type CrmSegment = (typeof CRM_SEGMENTS)[number];

// Null while the figures aren't known.
export function segmentCount(segment: CrmSegment, overview: WinbackOverview | null): number | null {
  if (!overview) return null;
  // The day-based segments are counted under segments, the other two directly on the overview.
  return segment === 'returned' || segment === 'optedOut' ? overview[segment] : overview.segments[segment];
}

/**
 * Line breaks and tabs count as whitespace too: "  Ali \n Can " becomes "Ali Can".
 */
export const cleanName = (name: string) => name.replace(/\s+/g, ' ').trim();

/**
 * One or two digits would match too many phone numbers to be useful.
 */
const SEARCHED_DIGITS = 3;

/**
 * A blank query matches everyone. The name is tried first, then the digits of the query anywhere
 * in the phone number, so spaces in "532 111" don't matter. The digit minimum also keeps a query
 * of letters alone from matching: its digits are empty, and every string includes the empty one.
 */
export function matchesQuery({ name, phone }: Pick<WinbackRow, 'name' | 'phone'>, query: string): boolean {
  const wanted = query.trim();
  if (!wanted || lowerTr(name).includes(lowerTr(wanted))) return true;
  const digits = digitsOf(wanted);
  return digits.length >= SEARCHED_DIGITS && digitsOf(phone).includes(digits);
}

// Those who came back have a list of their own.
export const segmentRows = (rows: readonly WinbackRow[], segment: CrmSegment, query: string) =>
  rows.filter(
    (row) =>
      (row.optedOut ? segment === 'optedOut' : winbackSegmentOf(row.daysSince) === segment) &&
      matchesQuery(row, query),
  );

/**
 * Apart from 'all', these must be spelled like the answers of contactOf, which applyCrmFilters
 * compares them with.
 */
export const CONTACT_CHOICES = ['all', 'never', 'sent', 'noReply'] as const;
export const SORT_CHOICES = ['orders', 'spent', 'recent', 'oldest'] as const;
export const MIN_ORDER_CHOICES = [0, 5, 10, 20] as const;
/**
 * In kuruş: 100_000 is 1,000 lira.
 */
export const MIN_SPENT_CHOICES = [0, 100_000, 500_000, 1_000_000] as const;

export type CrmFilters = {
  minOrders: number;
  minSpentKurus: number;
  contact: (typeof CONTACT_CHOICES)[number];
  sort: (typeof SORT_CHOICES)[number];
};

export const DEFAULT_CRM_FILTERS: CrmFilters = {
  minOrders: 0,
  minSpentKurus: 0,
  contact: 'all',
  sort: 'orders',
};

/**
 * The sort order is left out, as it hides nobody.
 */
export const isFiltered = ({ minOrders, minSpentKurus, contact }: CrmFilters) =>
  minOrders !== 0 || minSpentKurus !== 0 || contact !== 'all';

// From here on a message counts as unanswered.
const NO_REPLY_DAYS = 14;

/**
 * Day 13 is still 'sent', day 14 is 'noReply'. It shares its limit with rowStatus, so the filter
 * and the shown status agree on contact age.
 */
function contactOf({ lastContactAt }: WinbackRow, now: number) {
  const days = daysSince(lastContactAt, now);
  if (days === null) return 'never';
  return days >= NO_REPLY_DAYS ? 'noReply' : 'sent';
}

/**
 * The first two break ties with the other figure. The two by date have no second criterion, so
 * equals stay in loaded order.
 */
const ORDERS: Record<CrmFilters['sort'], (a: WinbackRow, b: WinbackRow) => number> = {
  orders: (a, b) => b.orderCount - a.orderCount || b.totalSpentKurus - a.totalSpentKurus,
  spent: (a, b) => b.totalSpentKurus - a.totalSpentKurus || b.orderCount - a.orderCount,
  recent: (a, b) => a.daysSince - b.daysSince,
  oldest: (a, b) => b.daysSince - a.daysSince,
};

/**
 * The filter makes a new array, which is what allows sort to work in place without disturbing the
 * caller's rows.
 */
export const applyCrmFilters = (
  rows: readonly WinbackRow[],
  { minOrders, minSpentKurus, contact, sort }: CrmFilters,
  now: number,
) =>
  rows
    .filter(
      (row) =>
        row.orderCount >= minOrders &&
        row.totalSpentKurus >= minSpentKurus &&
        (contact === 'all' || contactOf(row, now) === contact),
    )
    .sort(ORDERS[sort]);

export const GROUP_BY_CHOICES = ['none', 'loyalty', 'spend'] as const;
export type GroupBy = (typeof GROUP_BY_CHOICES)[number];

// In the order in which they are shown; the first that a customer reaches is theirs.
const GROUPS = {
  none: [],
  loyalty: [
    { key: 'loyal', isIn: ({ orderCount }: WinbackRow) => orderCount >= 20 },
    { key: 'regular', isIn: ({ orderCount }: WinbackRow) => orderCount >= 5 },
    { key: 'occasional', isIn: () => true },
  ],
  spend: [
    { key: 'high', isIn: ({ totalSpentKurus }: WinbackRow) => totalSpentKurus >= 1_000_000 },
    { key: 'mid', isIn: ({ totalSpentKurus }: WinbackRow) => totalSpentKurus >= 250_000 },
    { key: 'low', isIn: () => true },
  ],
} as const;

/**
 * Derived from GROUPS, so a group added there extends this type by itself.
 */
export type CrmGroup = { key: (typeof GROUPS)['loyalty' | 'spend'][number]['key']; count: number };

export type GroupedRows = {
  rows: readonly WinbackRow[];
  groupOf: (row: WinbackRow) => CrmGroup | null;
};

// The whole list, group after group.
export function groupRows(rows: readonly WinbackRow[], groupBy: GroupBy): GroupedRows {
  const groups = GROUPS[groupBy];
  // Takes the first match, so the limits must run from high to low: 20 orders satisfy both loyal
  // and regular, and count as loyal.
  const keyOf = (row: WinbackRow) => groups.find(({ isIn }) => isIn(row))?.key;
  // Rows keep their incoming order within a group, so sorting has to happen before grouping.
  const sorted = groups.map(({ key }) => ({ key, rows: rows.filter((row) => keyOf(row) === key) }));
  if (sorted.length === 0) return { rows, groupOf: () => null };
  return {
    rows: sorted.flatMap((group) => group.rows),
    // Finds the group from the row's own figures. The count covers all rows given to groupRows,
    // not just those on display.
    groupOf: (row) => {
      const group = sorted.find(({ key }) => key === keyOf(row));
      return group ? { key: group.key, count: group.rows.length } : null;
    },
  };
}

export const PAGE_SIZE_CHOICES = [25, 50, 100] as const;

export type RowStatus = Message & { tone: 'neutral' | 'dim' | 'warn' | 'ok' };

/**
 * Opt-outs win over any contact date, and the customer's own over the general one. The age of the
 * last contact decides after that.
 */
export function rowStatus(row: WinbackRow, now: number): RowStatus {
  if (row.optedOutByCustomer) {
    return { tone: 'neutral', key: 'whatsapp.admin.winback.crm.status.stoppedByCustomer' };
  }
  if (row.optedOut) return { tone: 'neutral', key: 'whatsapp.admin.winback.crm.status.optedOut' };
  const days = daysSince(row.lastContactAt, now);
  if (days === null) return { tone: 'dim', key: 'whatsapp.admin.winback.crm.status.never' };
  const values = { days };
  if (days >= NO_REPLY_DAYS)
    return { tone: 'warn', key: 'whatsapp.admin.winback.crm.status.noReply', values };
  if (days === 0) return { tone: 'ok', key: 'whatsapp.admin.winback.crm.status.sentToday' };
  if (days === 1) return { tone: 'ok', key: 'whatsapp.admin.winback.crm.status.sentYesterday' };
  return { tone: 'ok', key: 'whatsapp.admin.winback.crm.status.sentDays', values };
}

/**
 * Copies just the changed row; the others keep their identity. An unknown id changes nothing.
 */
const withRow = (rows: readonly WinbackRow[], customerId: string, changes: Partial<WinbackRow>) =>
  rows.map((row) => (row.customerId === customerId ? { ...row, ...changes } : row));

export const afterContact = (rows: readonly WinbackRow[], customerId: string, lastContactAt: string) =>
  withRow(rows, customerId, { lastContactAt });

/**
 * The row moves to or from the optedOut list the next time segmentRows runs.
 */
export const afterOptToggle = (rows: readonly WinbackRow[], customerId: string, optedOut: boolean) =>
  withRow(rows, customerId, { optedOut });
