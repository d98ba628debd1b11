/*
 * Checks the rules of the settings blocks: which new values are refused, and how stored values
 * with gaps or nonsense are still read. The two differ on purpose in staff access, where an
 * unknown screen is dropped from stored data but refused in a change.
 */
import { listIssues } from '@shared/fields/issues';
import { describe, expect, test } from 'vitest';
import type * as z from 'zod';
import { autoAdvanceSchema, defaultAutoAdvance } from './auto-advance';
import { managerPinSchema } from './manager-pin';
import { DEFAULT_QUICK_NOTES, quickNotesSchema } from './quick-notes';
import { DEFAULT_RECEIPT_SECTIONS, receiptSectionsStoredSchema } from './receipt-sections';
import { staffAccessPatchSchema, staffAccessStoredSchema, staffCanOpen } from './staff-access';
import { staffAlertPushSchema, staffAlertsStoredSchema } from './staff-alerts';

/**
 * Reduces a parse to its paths and messages; an empty list means the value was accepted.
 */
const issuesOf = (schema: z.ZodType, value: unknown) => {
  const { error } = schema.safeParse(value);
  return error ? listIssues(error) : [];
};

test('orders advance to delivered only after they went on the way', () => {
  const advance = (dispatchAfterMin: number, deliverAfterMin: number) =>
    issuesOf(autoAdvanceSchema, { ...defaultAutoAdvance, dispatchAfterMin, deliverAfterMin });

  expect(advance(15, 40)).toEqual([]);
  // Equal times are refused too, and the issue is placed on the later field.
  expect(advance(40, 40)).toEqual([
    { path: 'deliverAfterMin', message: 'deliverAfterMin must be greater than dispatchAfterMin' },
  ]);
  // 17 lies after 15 but is not one of the offered minutes.
  expect(advance(15, 17)).toEqual([{ path: 'deliverAfterMin', message: 'Unsupported minute value' }]);
});

// Notes are trimmed before they are compared, so " KAPIDA KART " becomes "kapıda kart" and repeats
// the first. "ACILI" lowers to "acılı", which differs from "acili". Blanks trim to an empty note,
// which is too short.
test.each([
  { name: 'the first notes of a restaurant', notes: [...DEFAULT_QUICK_NOTES], accepted: true },
  { name: 'the same note in Turkish capitals', notes: ['Kapıda kart', ' KAPIDA KART '], accepted: false },
  { name: 'notes that differ in the dot of the i only', notes: ['Acili', 'ACILI'], accepted: true },
  { name: 'a note of blanks', notes: ['   '], accepted: false },
])('quick notes: $name', ({ notes, accepted }) => {
  expect(quickNotesSchema.safeParse(notes).success).toBe(accepted);
});

test('a switch that an older version did not store is on', () => {
  expect(staffAlertsStoredSchema.parse({ orders: false })).toEqual({ orders: false, geofence: true });
  expect(receiptSectionsStoredSchema.parse({ qr: false })).toEqual({
    ...DEFAULT_RECEIPT_SECTIONS,
    qr: false,
  });
});

test('a staff alert names its order or its courier', () => {
  const courierId = '7b0f1d52-90a4-4c11-8d0e-3f5a1c2b4d6e';
  const alert = { kind: 'courier_outside', courierId, courierName: 'Emre' };

  expect(staffAlertPushSchema.safeParse(alert).success).toBe(true);
  // The kind selects the order shape, which needs `orderId` and `dailyNumber`; the courier's
  // fields do not satisfy it.
  expect(staffAlertPushSchema.safeParse({ ...alert, kind: 'order_late' }).success).toBe(false);
});

describe('staff access', () => {
  // Only known screens with a boolean survive: 'no' is not a boolean, and `constructor` and
  // `kitchen` are not in the list. An array or null reads as an empty map, which closes nothing.
  test.each([
    {
      stored: { tables: false, dispatch: 'no', constructor: false, kitchen: false },
      read: { tables: false },
    },
    { stored: [false], read: {} },
    { stored: null, read: {} },
  ])('reads what makes sense of $stored', ({ stored, read }) => {
    expect(staffAccessStoredSchema.parse(stored)).toEqual(read);
  });

  test('closes a screen to staff, never to the owner', () => {
    const access = staffAccessPatchSchema.parse({ tables: false });

    expect(staffCanOpen(access, 'STAFF', 'tables')).toBe(false);
    expect(staffCanOpen(access, 'OWNER', 'tables')).toBe(true);
    // Only an explicit false closes a screen, so one that is missing from the map, or a missing
    // map, leaves it open.
    expect(staffCanOpen(access, 'STAFF', 'customers')).toBe(true);
    expect(staffCanOpen(null, 'STAFF', 'tables')).toBe(true);
    expect(staffAccessPatchSchema.safeParse({ kitchen: false }).success).toBe(false);
  });
});

// The last case holds because `$` without the `m` flag matches only at the very end, not before a
// final line break.
test.each([
  ['1234', true],
  ['123456', true],
  ['123', false],
  ['1234567', false],
  ['12a4', false],
  ['1234\n', false],
])('%j as a new manager PIN: %s', (pin, accepted) => {
  expect(managerPinSchema.safeParse(pin).success).toBe(accepted);
});
