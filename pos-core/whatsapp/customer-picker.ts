import { wholeDaysSince } from '@core/customers/loyal-customers';
import type { CustomerDto, CustomerStatsRow } from '@shared/domain/customers/customer';
import { isLoyalCustomer, type LoyaltySettings } from '@shared/domain/customers/loyalty';
import { digitsOf } from '@shared/domain/text/digits-of';
import { lowerTr } from '@shared/domain/text/lower-tr';
import { winbackSegmentOf } from '@shared/records/winback/winback-lists';

const PHONE_DIGITS_MIN = 3;

export const PICKER_SEGMENTS = ['all', 'loyal', 'recent', 'risk', 'lost', 'dormant', 'never'] as const;
export type PickerSegment = (typeof PICKER_SEGMENTS)[number];

export type PickerRow = {
  id: string;
  name: string;
  phone: string;
  orderCount: number;
  lastOrderAt: string | null;
  // Of 24 hours each. Null: never ordered.
  daysSince: number | null;
  // Null while nobody knows.
  spendKurus: number | null;
  // For the search, prepared once.
  foldedName: string;
  digits: string;
};

const collator = new Intl.Collator('tr');

// The newest order first; who never ordered stands last, by name.
export function pickerRows(
  customers: readonly CustomerDto[],
  stats: readonly CustomerStatsRow[] | null,
  now: number,
): PickerRow[] {
  const spend = stats && new Map(stats.map(({ customerId, spendKurus }) => [customerId, spendKurus]));
  return customers
    .filter(({ archivedAt, phone }) => archivedAt === null && phone.startsWith('+'))
    .map(({ id, name, phone, orderCount, lastOrderAt }) => ({
      id,
      name,
      phone,
      orderCount,
      lastOrderAt,
      daysSince: wholeDaysSince(lastOrderAt, now),
      spendKurus: spend && (spend.get(id) ?? 0),
      foldedName: lowerTr(name),
      digits: digitsOf(phone),
    }))
    .sort((a, b) => {
      if (a.lastOrderAt && b.lastOrderAt)
        return b.lastOrderAt < a.lastOrderAt ? -1 : Number(b.lastOrderAt > a.lastOrderAt);
      if (a.lastOrderAt || b.lastOrderAt) return a.lastOrderAt ? -1 : 1;
      return collator.compare(a.name, b.name);
    });
}

function isInSegment(row: PickerRow, segment: PickerSegment, loyalty: LoyaltySettings): boolean {
  const { daysSince } = row;
  if (segment === 'all') return true;
  if (segment === 'never') return daysSince === null;
  if (daysSince === null) return false;
  if (segment === 'loyal') return isLoyalCustomer({ orderCount: row.orderCount, daysSince }, loyalty);
  return (winbackSegmentOf(daysSince) ?? 'recent') === segment;
}

export function filterPickerRows(
  rows: readonly PickerRow[],
  query: string,
  segment: PickerSegment,
  loyalty: LoyaltySettings,
): PickerRow[] {
  const name = lowerTr(query.trim());
  const digits = digitsOf(query).replace(/^0/, '');
  const isPhone = digits.length >= PHONE_DIGITS_MIN;
  return rows.filter(
    (row) =>
      isInSegment(row, segment, loyalty) &&
      (row.foldedName.includes(name) || (isPhone && row.digits.includes(digits))),
  );
}
