/*
 * Counts the loyal customers among those not archived, measuring the time since the last order in
 * elapsed 24-hour periods rather than calendar days.
 */
import type { CustomerDto } from '@shared/domain/customers/customer';
import { isLoyalCustomer, type LoyaltySettings } from '@shared/domain/customers/loyalty';
import { DAY_MS } from '@shared/records/reports/report-period';

type KnownCustomer = Pick<CustomerDto, 'orderCount' | 'lastOrderAt' | 'archivedAt'>;

// Of 24 hours each.
export const wholeDaysSince = (instant: string | null, nowMs: number) =>
  instant === null ? null : Math.max(0, Math.floor((nowMs - Date.parse(instant)) / DAY_MS));

/**
 * Someone who never ordered reaches the rule with null days, not 0, which would mean an order just
 * now.
 */
export const countLoyalCustomers = (
  customers: readonly KnownCustomer[],
  rule: Pick<LoyaltySettings, 'loyalMinOrders' | 'loyalWithinDays'>,
  nowMs: number,
): number =>
  customers.filter(
    ({ archivedAt, orderCount, lastOrderAt }) =>
      archivedAt === null &&
      isLoyalCustomer({ orderCount, daysSince: wholeDaysSince(lastOrderAt, nowMs) }, rule),
  ).length;
